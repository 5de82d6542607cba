#include "base/files.h"
#include "support/test_stage.h"
#include "tiled/terrain.h"

#include <gtest/gtest.h>

#include <cmath>

namespace tiled {

namespace {

    const char* tileSet = R"(<tileset tilewidth="64" tileheight="64">
        <tile id="0"><properties><property name="type" value="ground"/><property name="ratio1" value="0.33"/></properties></tile>
        <tile id="3"><image source="pictures/shot.psd/shot/bomb1.png" width="100" height="75"/></tile>
        <image source="pictures/ice_tiles.png" width="128" height="130"/></tileset>)";

    base::Result<TiledMap> read(const std::string& content)
    {
        static const TileSets sets { { "../ice.tsx", *TileSet::read(tileSet) }, { "../more.tsx", *TileSet::read(tileSet) } };
        return TiledMap::read("7A",
            R"(<map width="2" height="2" tilewidth="64" tileheight="32" backgroundcolor="#b7fcf8">)"
                + (R"(<tileset firstgid="5" source="../ice.tsx"/>)" + content) + "</map>",
            sets);
    }

} // namespace

TEST(TiledMap, ReadsCellsInEveryForm)
{
    for (const std::string data : {
             R"(<data><tile gid="0"/><tile gid="5"/><tile/><tile gid="8"/></data>)",
             R"(<data encoding="base64"> AAAAAAUAAAAAAAAACAAAAA== </data>)",
             R"(<data encoding="base64" compression="zlib">eJxjYGBgYGWAAA4gBgAAbAAO</data>)" }) {
        const auto map = read(R"(<layer name="Terrain">)" + data + "</layer>");
        ASSERT_TRUE(map) << map.error();
        const auto& tiles = map->getLayerByName("Terrain").tileDataList;
        ASSERT_EQ(tiles.size(), 2);
        EXPECT_EQ(tiles[0].x, 64);
        EXPECT_EQ(tiles[0].tile->picture, "ice_tiles/0");
        EXPECT_EQ(tiles[0].tile->properties.text("type"), "ground");
        EXPECT_EQ(tiles[0].tile->properties.number("ratio1"), 0.33);
        EXPECT_TRUE(std::isnan(tiles[0].tile->properties.number("ratio2")));
        EXPECT_EQ(tiles[1].y, 32);
        EXPECT_EQ(tiles[1].tile->picture, "shot.psd/shot/bomb1");
    }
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
    EXPECT_EQ(image->bounds(), (base::Rectangle { 100, 425, 100, 75 }));
    EXPECT_EQ(image->color(), 0x47A2AB);
    EXPECT_FALSE(objects.at(1).getImage());
    EXPECT_EQ(static_cast<const base::Rectangle&>(objects.at(1)), (base::Rectangle { 1, 2, 3, 4 }));
}

TEST(TiledMap, SaysWhereItIsBroken)
{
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
        { R"(<tileset firstgid="9" name="inside"/>)", "a tile set must be a file of its own" },
        { R"(<tileset firstgid="9" source="../nowhere.tsx"/>)", R"(there is no tile set "../nowhere.tsx")" },
        { R"(<tileset firstgid="8" source="../more.tsx"/>)", R"(the tile set "../more.tsx" shares numbers with another one)" },
    };
    for (const auto& [content, message] : cases) {
        const auto map = read(content);
        ASSERT_FALSE(map) << content;
        EXPECT_EQ(map.error(), "Map 7A: " + message + ".");
    }
    EXPECT_FALSE(TiledMap::read("7A", "<map", {}));
    EXPECT_THROW(read("")->getLayerByName("Terrain"), std::runtime_error);
}

TEST(Terrain, FollowsTheTypesOfTheTiles)
{
    const auto sets = readTileSets(base::programFolder() / "assets/levels");
    ASSERT_TRUE(sets) << sets.error();
    const auto collidersOf = [&](int gid) {
        const std::string cell = "<data><tile gid=\"" + std::to_string(gid) + "\"/></data>";
        const auto map = TiledMap::read("7A",
            R"(<map width="1" height="1" tilewidth="64" tileheight="64"><tileset firstgid="1" source="../Ground.tsx"/><layer name="Colliders">)"
                + cell + "</layer></map>",
            *sets);
        return createColliders(*map, "Colliders", 1);
    };
    EXPECT_EQ(collidersOf(1).at(0)->type(), space::TerrainCollider::TERRAIN_GROUND);
    EXPECT_DOUBLE_EQ(collidersOf(2).at(0)->y(), -38.4);
    EXPECT_EQ(collidersOf(3).at(0)->type(), space::TerrainCollider::TERRAIN_WALL);
    EXPECT_TRUE(collidersOf(5).empty());
    EXPECT_THROW(collidersOf(21), std::runtime_error);
}

TEST(TileSet, RefusesAbsurdSizes)
{
    for (const char* size : { R"(tilewidth="64")", R"(tilewidth="1" tileheight="1")" })
        EXPECT_FALSE(TileSet::read("<tileset " + std::string(size) + R"(><image width="64" height="4294967296"/></tileset>)")) << size;
}

TEST(TiledMap, ReadsEveryMapOfTheGame)
{
    const auto levels = base::programFolder() / "assets/levels";
    const auto sets = readTileSets(levels);
    ASSERT_TRUE(sets) << sets.error();
    for (const auto& entry : std::filesystem::directory_iterator(levels / "maps")) {
        const auto map = TiledMap::read(entry.path().stem(), *base::readFile(entry.path()), *sets);
        EXPECT_TRUE(map) << map.error();
    }
}

} // namespace tiled
