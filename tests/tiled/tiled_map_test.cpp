/*
 * Tests the reading of tile maps, from cells and objects in XML up to pictures on a stage and
 * colliders of a level. Most tests wrap a piece of XML in a small map that uses a shared tile set,
 * then check the tiles or the exact error text. A map can be read in one go or by a loader that
 * spreads the work over slices, and both ways must end with the same content. The last tests use
 * the tile sets and maps in the program's assets folder.
 */
#include "base/files.h"
#include "base/log.h"
#include "support/test_stage.h"
#include "tiled/terrain.h"

#include <gtest/gtest.h>
#include <pugixml.hpp>

#include <cmath>

namespace tiled {

namespace {

    // The sheet of 128 by 130 pixels holds two columns and two rows of 64 pixels, which makes
    // tiles 0 to 3; the 2 pixels left over make no row. Tile 3 also has a picture of its own,
    // which takes the place of its piece of the sheet.
    const char* tileSet = R"(<tileset tilewidth="64" tileheight="64">
        <tile id="0"><properties><property name="type" value="ground"/><property name="ratio1" value="0.33"/></properties></tile>
        <tile id="3"><image source="pictures/shot.psd/shot/bomb1.png" width="100" height="75"/></tile>
        <image source="pictures/ice_tiles.png" width="128" height="130"/></tileset>)";

    // Loading reports a broken document by an exception. It becomes a result here, so that a test
    // can compare the message or go on with the map.
    base::Result<TiledMap> readWith(const TileSets& sets, std::string name, const std::string& document)
    {
        TiledMap map(std::move(name));
        try {
            map.load(document, sets);
        } catch (const std::runtime_error& error) {
            return base::Error { error.what() };
        }
        return map;
    }

    // The wrapper is a map of 2 by 2 cells, 64 wide and 32 high, whose first tile set begins at 5.
    // So number 5 is tile 0 and number 8 is tile 3. `../more.tsx` is known but not used unless the
    // content names it. Tests read tiles from the returned map after `sets` is gone, so a map must
    // not depend on it once loaded.
    base::Result<TiledMap> read(const std::string& content)
    {
        TileSets sets;
        EXPECT_TRUE(sets.addTileSet("../ice.tsx", tileSet, { "pictures/" }));
        EXPECT_TRUE(sets.addTileSet("../more.tsx", tileSet, { "pictures/" }));
        return readWith(sets, "7A",
            R"(<map width="2" height="2" tilewidth="64" tileheight="32" backgroundcolor="#b7fcf8">)"
                + (R"(<tileset firstgid="5" source="../ice.tsx"/>)" + content) + "</map>");
    }

} // namespace

TEST(TiledMap, ReadsCellsInEveryForm)
{
    // The same four cells are given as XML elements, as Base64 and as packed Base64, and must lead
    // to the same tiles.
    for (const std::string data : {
             R"(<data><tile gid="0"/><tile gid="5"/><tile/><tile gid="8"/></data>)",
             R"(<data encoding="base64"> AAAAAAUAAAAAAAAACAAAAA== </data>)",
             R"(<data encoding="base64" compression="zlib">eJxjYGBgYGWAAA4gBgAAbAAO</data>)" }) {
        const auto map = read(R"(<layer name="Terrain">)" + data + "</layer>");
        ASSERT_TRUE(map) << map.error();
        const auto& tiles = map->getLayerByName("Terrain").tileDataList;
        // Empty cells leave no entry. The two tiles are the second and the fourth cell: column 1
        // of row 0 gives x = 64, and column 1 of row 1 gives y = 32.
        ASSERT_EQ(tiles.size(), 2);
        EXPECT_EQ(tiles[0].x, 64);
        EXPECT_EQ(tiles[0].tile->picture, "ice_tiles/0");
        EXPECT_EQ(tiles[0].tile->properties.text("type"), "ground");
        EXPECT_EQ(tiles[0].tile->properties.number("ratio1"), 0.33);
        // A number that is missing reads as NaN, which can't be mistaken for a real 0.
        EXPECT_TRUE(std::isnan(tiles[0].tile->properties.number("ratio2")));
        EXPECT_EQ(tiles[1].y, 32);
        EXPECT_EQ(tiles[1].tile->picture, "shot.psd/shot/bomb1");
    }
}

TEST(TiledMap, ALayerHasASizeOfItsOwn)
{
    // The size of 3 by 1 overrides the map's 2 by 2, so the third cell is column 2 of the first
    // row, at x = 2 * 64 = 128. A layer with no cells at all is accepted, unlike one with too few.
    const auto map = read(R"(<layer name="Terrain" width="3" height="1"><data><tile/><tile/><tile gid="5"/></data></layer>
        <layer name="Colliders"><data/></layer>)");
    ASSERT_TRUE(map) << map.error();
    EXPECT_EQ(map->getLayerByName("Terrain").tileDataList.at(0).x, 128);
    EXPECT_TRUE(map->getLayerByName("Colliders").tileDataList.empty());
}

TEST(TiledMap, PlacesObjectsByTheirBottomLeftCorner)
{
    const TestStage stage;
    const auto map = read(R"(<objectgroup name="Level Objects1">
        <object gid="8" x="100" y="500"><properties><property name="color" value="0x47a2ab"/></properties></object>
        <object type="Quad" x="1" y="2" width="3" height="4"/></objectgroup>)");
    ASSERT_TRUE(map) << map.error();
    const auto& objects = map->getObjectGroupByName("Level Objects1").objectList;
    const auto image = objects.at(0).getImage();
    // The y of an object with a tile is its lower edge: the picture is 75 high, so its top is at
    // 500 - 75 = 425. The object without a tile has no picture, and its y stays the upper edge.
    EXPECT_EQ(image->bounds(), (base::Rectangle { 100, 425, 100, 75 }));
    EXPECT_EQ(image->color(), 0x47A2AB);
    EXPECT_FALSE(objects.at(1).getImage());
    EXPECT_EQ(static_cast<const base::Rectangle&>(objects.at(1)), (base::Rectangle { 1, 2, 3, 4 }));
}

TEST(TiledMap, SaysWhereItIsBroken)
{
    // Each message names the place and then the reason. Cells are given as column and row, counted
    // from 0, so the third cell of the 2 by 2 map is 0,1. The number 2147483653 is 2^31 + 5: tile
    // 5 with the highest bit set, by which Tiled marks a mirrored tile. Tile 2 doesn't exist
    // because the first set begins at 5.
    const std::pair<std::string, std::string> cases[] = {
        { R"(<layer name="Terrain"><data><tile/><tile/><tile gid="99"/><tile/></data></layer>)",
            R"(layer "Terrain": cell 0,1: there is no tile 99)" },
        { R"(<layer name="Terrain"><data><tile/><tile gid="2147483653"/><tile/><tile/></data></layer>)",
            R"(layer "Terrain": cell 1,0: tiles can't be mirrored or turned)" },
        { R"(<layer name="Terrain"><data><tile/></data></layer>)", R"(layer "Terrain": it has 1 cells instead of 4)" },
        { R"(<layer name="Terrain"><data encoding="csv">0,0,0,0</data></layer>)",
            R"(layer "Terrain": cells must be saved as XML or as Base64, plain or packed by zlib)" },
        { R"(<layer name="Terrain"><data encoding="base64" compression="zlib">eJxjYGBg</data></layer>)",
            R"(layer "Terrain": the cells are damaged)" },
        { R"(<objectgroup name="Marker"><object gid="2" x="64" y="128"/></objectgroup>)",
            R"(group "Marker": object at 64,128: there is no tile 2)" },
        { R"(<tileset firstgid="9" name="inside"/>)", R"(tile set "inside": The tile set tells no size of its tiles)" },
        { R"(<tileset firstgid="9" source="../nowhere.tsx"/>)", R"(tile set "../nowhere.tsx": there is no such tile set)" },
        { R"(<tileset firstgid="5" source="../more.tsx"/>)",
            R"(tile set "../more.tsx": Duplicate tile id: another one begins at the same number)" },
    };
    for (const auto& [content, message] : cases) {
        const auto map = read(content);
        ASSERT_FALSE(map) << content;
        EXPECT_EQ(map.error(), "Map 7A: " + message + ".");
    }
    // XML that can't be parsed must end as an error as well; its text is left open.
    EXPECT_FALSE(readWith({}, "7A", "<map"));
    // A map without layers is valid. Asking for a layer it doesn't have is what throws.
    EXPECT_THROW(read("")->getLayerByName("Terrain"), std::runtime_error);
}

TEST(TiledMap, CanHoldATileSetOfItsOwn)
{
    const auto map = read(R"(<tileset firstgid="20" name="inside" tilewidth="64" tileheight="64">
        <tile id="1"><image source="../pictures/a.psd/b" width="64" height="50"/></tile>
        <tile id="2"><image source="../pictures/a.psd/c.tiff" width="64" height="50"/></tile></tileset>)");
    ASSERT_TRUE(map) << map.error();
    // A number is the first number of the set plus the id of the tile: 20 + 1 = 21. The picture's
    // name loses the folder and, if there is one, the file extension. The ids have to be listed
    // here as there is no sheet, so 23 is free.
    EXPECT_EQ(map->getTile(21)->picture, "a.psd/b");
    EXPECT_EQ(map->getTile(22)->picture, "a.psd/c");
    EXPECT_EQ(map->getTile(5)->picture, "ice_tiles/0");
    EXPECT_FALSE(map->getTile(23));
}

TEST(TiledMap, OutlivesATileSetThatHasGrown)
{
    std::string warnings;
    // The sink holds a reference to `warnings`. It is removed before the first assertion, which
    // could leave the test early and let later messages reach a string that is gone.
    base::setLogSink([&](std::string_view line) { warnings += line; });
    const auto map = read(R"(<tileset firstgid="7" source="../more.tsx"/>)");
    base::setLogSink({});
    ASSERT_TRUE(map) << map.error();
    // The first set has the numbers 5 to 8, but the next one begins at 7. So 7 - 5 = 2 is the
    // first tile hidden: 6 still belongs to the first set, while 7 and 10 are tiles 0 and 3 of the
    // second.
    EXPECT_NE(warnings.find("Map 7A: tile set \"../ice.tsx\" has grown: the next one hides its tiles from 2 on."), std::string::npos);
    EXPECT_EQ(map->getTile(6)->picture, "ice_tiles/1");
    EXPECT_EQ(map->getTile(7)->picture, "ice_tiles/0");
    EXPECT_EQ(map->getTile(10)->picture, "shot.psd/shot/bomb1");
}

TEST(TiledMap, LoadsOverSeveralFramesWithAnAtlasForEachTileSet)
{
    const TestStage stage;
    const auto texture = display::Texture::from(display::Picture(256, 128), 2);
    display::TextureAtlas first, second;
    // One atlas has the whole sheet, from which tiles must be cut, and the other has tile 0 as a
    // picture of its own.
    first.add("ice_tiles", texture);
    second.add("ice_tiles/0", texture);
    TileSets sets;
    ASSERT_TRUE(sets.addTileSet("../ice.tsx", tileSet, { "pictures/" }));
    const std::string document = R"(<map width="2" height="2" tilewidth="64" tileheight="64">
        <tileset firstgid="1" source="../ice.tsx"/><tileset firstgid="11" source="../ice.tsx"/><tileset firstgid="21" source="../ice.tsx"/>
        <layer name="Terrain"><data><tile gid="2"/><tile/><tile gid="11"/><tile gid="21"/></data></layer>
        <objectgroup name="Marker"><object gid="11"/></objectgroup></map>)";

    TiledMap map("7A");
    // Two atlases don't fit three tile sets, and in the next line two strings don't fit one atlas.
    EXPECT_THROW(map.getLoader(document, sets, std::vector { &first, &second }), std::runtime_error);
    EXPECT_THROW(map.getLoader(document, sets, std::vector { &first }, std::vector<std::string>(2)), std::invalid_argument);

    // Begins with a fresh map, so that nothing from the refused calls can stay in it.
    map = TiledMap("7A");
    const auto loader = map.getLoader(document, sets, std::vector<const display::TextureAtlas*> { &first, &second, nullptr });
    // The size is known as soon as the loader exists, before its first slice.
    EXPECT_EQ(map.mapWidth, 2);
    loader->setTimeLimit(1e-9); // one step or one cell in each slice
    std::vector<std::size_t> numTiles;
    // The layer is there after the first slice, though its cells come last. Eight slices pass
    // without a tile; then the counts are 1, 1, 2 and 3, as the second of the four cells is empty.
    while (!loader->isCompleted()) {
        loader->apply();
        numTiles.push_back(map.layers.at(0).tileDataList.size());
    }
    // The slices: three tile sets, two steps that only end a slice (`FuncLoader::BREAK`), the properties of the layer, the
    // object group, the decoding of the cells, and four cells.
    EXPECT_EQ(numTiles, (std::vector<std::size_t> { 0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 2, 3 }));
    const auto& tiles = map.getLayerByName("Terrain").tileDataList;
    // Number 2 is tile 1 of the first set, the second column of the sheet. The texture has 2
    // pixels to a unit, so the piece begins at 64 * 2 = 128 and is 128 wide.
    EXPECT_EQ(tiles[0].tile->texture()->region(), (base::Rectangle { 128, 0, 128, 128 }));
    EXPECT_EQ(tiles[1].tile->texture(), texture);
    // The third set was given no atlas. Its tiles load all the same, without a texture.
    EXPECT_FALSE(tiles[2].tile->texture());
    EXPECT_EQ(map.getObjectGroupByName("Marker").objectList.at(0).tile, map.getTile(11));

    display::Container parent;
    map.getLayerByName("Terrain").showTiles(parent);
    // The second tile shown is the third cell, column 0 of row 1, hence y = 64.
    EXPECT_EQ(parent.children().at(1)->y(), 64);
}

TEST(TiledMap, TakesFurtherTiles)
{
    auto map = read("");
    ASSERT_TRUE(map) << map.error();
    map->setTile({ .picture = "sign", .id = 99 });
    // Number 5 belongs to the shared tile set already, and a tile must not replace another.
    EXPECT_THROW(map->setTile({ .id = 5 }), std::logic_error);
    pugi::xml_document details;
    details.load_string(R"(<tile><properties><property name="type" value="wall"/></properties></tile>)");
    // Details are added to a tile that exists, so `setTile` has to come first.
    map->setTileDetail(99, details.child("tile"));
    EXPECT_EQ(map->getTile(99)->properties.text("type"), "wall");
}

TEST(ObjectGroup, ShowsWhatItIsToldAsFaintlyAsItIs)
{
    const TestStage stage;
    const auto map = read(R"(<objectgroup name="Background" opacity="0.5" visible="0">
        <object gid="8" x="100" y="500" visible="1"/><object x="1" y="2" width="3" height="4"/></objectgroup>)");
    ASSERT_TRUE(map) << map.error();
    const ObjectGroup& group = map->getObjectGroupByName("Background");
    EXPECT_EQ(group.objectList[0].id, 8);
    EXPECT_FALSE(group.objectList[0].visible);
    EXPECT_TRUE(group.objectList[1].visible);

    const auto pictures = group.showObjects();
    // Without a function of the caller's own, objects without a tile aren't shown. Opacity and
    // visibility of the group go to the container rather than to its children.
    ASSERT_EQ(pictures->children().size(), 1);
    EXPECT_EQ(pictures->alpha(), 0.5);
    EXPECT_FALSE(pictures->isVisible());
    offsetChildrenWithScrollRatio(*pictures, 0.5, 2);
    // The ratios multiply the place of each child: 100 * 0.5 = 50, and (500 - 75) * 2 = 850.
    EXPECT_EQ(pictures->children()[0]->x(), 50);
    EXPECT_EQ(pictures->children()[0]->y(), 850);

    const auto areas = group.showObjects([](const ObjectData& object, display::Container& parent) { object.fillColor(parent, nullptr, 0x123456, 0.2, { 10, 0 }); });
    // The function gets the objects without a tile too. The offset of 10 is added to the object's
    // x of 1.
    EXPECT_EQ(areas->children().at(1)->x(), 11);
    EXPECT_EQ(areas->children().at(1)->alpha(), 0.99);
    EXPECT_EQ(group.exportAsRectList().at(1), (base::Rectangle { 1, 2, 3, 4 }));
}

TEST(Terrain, FollowsTheTypesOfTheTiles)
{
    const auto sets = readTileSets(base::programFolder() / "assets/levels");
    ASSERT_TRUE(sets) << sets.error();
    // Builds a map of a single cell with the tile of that number and returns its colliders. The
    // set begins at 1, so a number is the tile's id plus 1. The map ends with the call, while the
    // colliders live on.
    const auto collidersOf = [&](int gid, auto create) {
        const std::string cell = "<data><tile gid=\"" + std::to_string(gid) + "\"/></data>";
        const auto map = readWith(*sets, "7A",
            R"(<map width="1" height="1" tilewidth="64" tileheight="64"><tileset firstgid="1" source="../Ground.tsx"/><layer name="Colliders">)"
                + cell + "</layer></map>");
        return createColliders(*map, "Colliders", 1, create);
    };
    using space::TerrainCollider;
    EXPECT_EQ(collidersOf(1, defaultCreateColliderFunc).at(0)->type(), TerrainCollider::TERRAIN_GROUND);
    // The collider lies 0.6 of a tile above the top of its cell: 0.6 * 64 = 38.4.
    EXPECT_DOUBLE_EQ(collidersOf(2, defaultCreateColliderFunc).at(0)->y(), -38.4);
    EXPECT_EQ(collidersOf(3, defaultCreateColliderFunc).at(0)->type(), TerrainCollider::TERRAIN_WALL);
    EXPECT_TRUE(collidersOf(5, defaultCreateColliderFunc).empty());
    EXPECT_THROW(collidersOf(21, defaultCreateColliderFunc), std::runtime_error);

    // The function passed in decides the kind of collider, so the same tile can be ground, a
    // platform or a roof. Tile number 5 makes none by default, but a plain rectangle with
    // `createRectColliderFunc`.
    EXPECT_EQ(collidersOf(1, createGroundColliderFunc).at(0)->type(), TerrainCollider::TERRAIN_GROUND);
    EXPECT_EQ(collidersOf(2, createGroundColliderFunc).at(0)->type(), TerrainCollider::TERRAIN_ONE_WAY_PLATFORM);
    EXPECT_EQ(collidersOf(1, createRoofColliderFunc).at(0)->type(), TerrainCollider::TERRAIN_ROOF);
    EXPECT_FALSE(collidersOf(5, createRectColliderFunc).at(0)->asTerrain());
}

TEST(TileSet, RefusesAbsurdSizes)
{
    // The first size lacks the height of a tile. The second would cut 64 * 2^32 tiles, and a
    // height of 2^32 doesn't fit into 32 bits, where it would wrap to 0.
    for (const char* size : { R"(tilewidth="64")", R"(tilewidth="1" tileheight="1")" })
        EXPECT_FALSE(TileSet::read("<tileset " + std::string(size) + R"(><image width="64" height="4294967296"/></tileset>)")) << size;
}

TEST(TiledMap, ReadsEveryMapOfTheGame)
{
    const auto levels = base::programFolder() / "assets/levels";
    const auto sets = readTileSets(levels);
    ASSERT_TRUE(sets) << sets.error();
    for (const auto& entry : std::filesystem::directory_iterator(levels / "maps")) {
        const auto map = readWith(*sets, entry.path().stem(), *base::readFile(entry.path()));
        ASSERT_TRUE(map) << map.error();

        TiledMap slowly(map->name);
        // Reads the same document again in slices, with no atlases and the loader's own time
        // limit.
        const auto loader = slowly.getLoader(*base::readFile(entry.path()), *sets);
        while (!loader->isCompleted())
            loader->apply();
        // The numbers of layers must agree before the loop uses one index for both maps.
        ASSERT_EQ(slowly.layers.size(), map->layers.size());
        for (std::size_t i = 0; i < map->layers.size(); ++i)
            EXPECT_EQ(slowly.layers[i].tileDataList.size(), map->layers[i].tileDataList.size()) << map->name << " " << i;
        EXPECT_EQ(slowly.groups.size(), map->groups.size());
    }
}

} // namespace tiled
