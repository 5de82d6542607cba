/*
 * Plays a minute with sixty walkers that act by chance, and compares a hash of their state after
 * each second with stored numbers. The walkers and the test draw from one generator with a fixed
 * seed, so one draw more or less, or a different order of updates, changes what follows. Walkers
 * that leave play go to the pool of the level, and the test brings them back from there. A hash
 * for each second shows when a run first departs from the expected one.
 */
#include "support/test_walker.h"

#include "base/random.h"

#include <bit>

namespace {

/// A walker that turns and jumps by chance, pushes and is pushed, leaves play and comes back.
struct Wanderer : TestWalker {
    Wanderer(TestLevel& level, base::XORShiftStar32& random, std::uint32_t team)
        : TestWalker(level, { 0, 0 }, 0, team)
        , random(random)
    {
        const auto push = std::make_shared<space::UnmoveInteraction>(
            rules::INTERACTION_ATTACK, space::UnmoveInteraction::FIRST_UNMOVE_Y, space::BaseInteraction::OPPONENT);
        body.addOutwardAction(push);
        body.addInwardAction(rules::INTERACTION_ATTACK);
        setRecycle(level.pool());
    }

    // One draw decides what happens in a step, and only some of the branches draw again. The order
    // of the tests matters: a draw from 0.02 up to 0.04 makes a walker on the ground jump, but in
    // the air it falls through to the last branch and takes the walker out of play. The state is
    // then still updated by the base class.
    bool update() override
    {
        const double chance = random.randomFloat();
        if (chance < 0.02)
            speed = random.randomFloat() * 12 - 6;
        else if (chance < 0.04 && coordination().isStickOnGround())
            jumpSteps = int(random.random(12));
        else if (chance < 0.043)
            dispose();
        coordination().setMirrorX(speed < 0);
        return TestWalker::update();
    }

    base::XORShiftStar32& random;
};

// Mixes positions and activity into 32 bits by the FNV-1a scheme, where each byte is joined by XOR
// before the multiplication. Unsigned overflow simply wraps, which the scheme relies on. The
// walkers must come in the same order each time, as the result depends on it.
std::uint32_t hashOf(const std::vector<Wanderer*>& wanderers)
{
    std::uint32_t hash = 2166136261;
    const auto mix = [&hash](std::uint64_t value) {
        // The bytes are taken by shifting, lowest first, so the byte order of the machine has no
        // influence.
        for (int shift = 0; shift < 64; shift += 8)
            hash = (hash ^ (value >> shift & 0xFF)) * 16777619;
    };
    for (const Wanderer* wanderer : wanderers) {
        // The bits are hashed, not a rounded number, so a difference in the last digit of a
        // coordinate already counts.
        mix(std::bit_cast<std::uint64_t>(wanderer->coordination().x()));
        mix(std::bit_cast<std::uint64_t>(wanderer->coordination().y()));
        mix(wanderer->isActivated());
    }
    return hash;
}

} // namespace

TEST(Play, GivesTheSameMinuteEverywhere)
{
    // The expected hashes, one for each second. They change when the rules of movement, the order of collisions or the use of
    // random numbers change. Only then replace them with the numbers that the test prints.
    const std::vector<std::uint32_t> expected {
        619082318, 3429889512, 1569513592, 3538813521, 109926189, 1166649019,
        3642443114, 73303702, 424672702, 2386343938, 2800946441, 2372289354,
        3956691713, 2871450970, 3800786293, 3505616052, 3578558243, 1838836047,
        1597862912, 652394817, 4136210861, 735316617, 201736931, 1811074853,
        4279854281, 3081847729, 1410962373, 1632425979, 1939817001, 1950500974,
        1889268836, 1756840840, 3814973527, 632568090, 2890841997, 103580998,
        2171122804, 1098933438, 3033139748, 974821802, 4155949359, 2109779399,
        4003922465, 1256637620, 3485064259, 2727846394, 3670654269, 3800390440,
        321248996, 265380171, 2684643351, 840531006, 426717919, 3270716639,
        2410871945, 1715349355, 3393184413, 3497388221, 2563483835, 492466506
    };

    TestLevel level({
        "|                            |",
        "|      ===        ==         |",
        "|                       /##\\ |",
        "|  ##      /#\\   ===   /####\\|",
        "|          ###        ###### |",
        "|  /\\~~~~                    |",
        "##############################",
    });
    base::XORShiftStar32 random(7);
    std::vector<Wanderer*> wanderers;
    // The teams alternate, thirty walkers each, so that the pushes, which are meant for opponents,
    // find someone to meet.
    for (int i = 0; i < 60; ++i)
        wanderers.push_back(&level.create<Wanderer>(level, random, i % 2 ? rules::TEAM_PLAYER : rules::TEAM_ENEMY));
    // Used for the first entry and for each return. It draws a random number too, so calling it
    // once more would shift all later draws.
    const auto enter = [&](Wanderer& wanderer) {
        wanderer.coordination().moveTo(100 + random.random(1700), 50);
        level.addGameObject(wanderer);
    };
    for (Wanderer* wanderer : wanderers)
        enter(*wanderer);

    std::vector<std::uint32_t> seconds;
    std::string printed;
    for (int second = 0; second < 60; ++second) {
        for (int step = 0; step < 50; ++step) {
            level.step();
            // The draw is made in each step, whether or not a walker is waiting. The pool gives
            // null when it has none to reuse.
            if (random.randomFloat() < 0.2) {
                if (auto* wanderer = level.pool().reuseItem<Wanderer>())
                    enter(*wanderer);
            }
        }
        // Walkers that are out of play are hashed as well, since the list keeps all sixty.
        seconds.push_back(hashOf(wanderers));
        printed += std::to_string(seconds.back()) + (second % 6 == 5 ? ",\n" : ", ");
    }
    EXPECT_EQ(seconds, expected) << printed;
}
