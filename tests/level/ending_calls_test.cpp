/*
 * Checks that a callback may destroy the very object that is calling it. `THINGS` is a table of
 * makers; each builds one kind of object with two callbacks, `call` and `later`, and wraps it in a
 * `Thing` that knows how to set it going. The test passes a `call` that drops the only lasting
 * reference to the object, then runs it until that has happened. An object passes if it stops at
 * once, so that `call` ran once and `later` did not run.
 */
#include "ai/behavior_tree.h"
#include "ai/state_machine.h"
#include "cycle/func_loader.h"
#include "cycle/game_juggler.h"
#include "cycle/sequence_trigger.h"
#include "cycle/wave_trigger.h"
#include "display/quad.h"
#include "motion/cycle_juggler.h"
#include "motion/effect_juggler.h"
#include "space/boundary.h"
#include "space/coordination.h"
#include "support/test_stage.h"
#include "values/counter_property.h"

namespace {

using Call = std::function<void()>;

// Serves as a cycle and as a binder, so that one type can stand in both kinds of list. After
// `call` neither method reads a member, because the call may have destroyed the `Caller` along
// with its owner.
struct Caller : cycle::Cycle, values::IBinder {
    explicit Caller(Call call)
        : call(std::move(call))
    {
    }
    bool update() override
    {
        call();
        return true;
    }
    bool refresh(const values::BaseProperty&) override
    {
        // The first refresh only sets the flag. It comes while the binder is being added, when the
        // object is still being made and `call` must not run yet.
        if (std::exchange(isShown, true))
            call();
        return true;
    }
    Call call;
    bool isShown = false;
};

/// An object, and the function that makes it run.
struct Thing {
    // `run` is declared before `object` and is therefore set first, while the parameter still
    // holds the pointer. With the members in the other order, `get` would return null after the
    // move. The function captures a plain pointer on purpose: a shared one would keep the object
    // alive after `object` is reset.
    template <class Object, class Function>
    Thing(std::shared_ptr<Object> object, Function run)
        : run([object = object.get(), run] { run(*object); })
        , object(std::move(object))
    {
    }
    Call run;
    // The type is forgotten, but a `shared_ptr<void>` still destroys the object as what it was
    // made.
    std::shared_ptr<void> object;
};

/// Each function makes an object that runs `call`. If `call` destroys the object, `later` must not run.
const std::pair<const char*, std::function<Thing(Call, Call)>> THINGS[] = {
    { "a juggler",
        [](Call call, Call later) {
            const auto juggler = std::make_shared<tween::Juggler>();
            juggler->call(0, call).keep();
            juggler->call(0, later).keep();
            return Thing(juggler, [](auto& juggler) { juggler.advanceTime(0.02); });
        } },
    { "the juggler of a level",
        [](Call call, Call later) {
            const auto juggler = std::make_shared<cycle::GameJuggler>();
            juggler->pushFunction(call);
            juggler->pushFunction(later);
            return Thing(juggler, [](auto& juggler) { juggler.advanceTime(0.02); });
        } },
    { "a juggler of cycles",
        [](Call call, Call later) {
            const auto juggler = std::make_shared<motion::CycleJuggler>();
            // The callers are registered by reference and have to outlive the juggler. `emplace`
            // puts in the callbacks of the present run.
            static std::optional<Caller> first, second;
            juggler->cycles().registerCycle(first.emplace(call));
            juggler->cycles().registerCycle(second.emplace(later));
            return Thing(juggler, [](auto& juggler) { juggler.advanceTime(0.02); });
        } },
    { "an effect that starts",
        [](Call call, Call later) {
            using motion::QueuePropertyJuggler;
            // The stage owns the target, so the node is still there when the effect has gone. This
            // is why the test needs a current stage.
            display::Node& target = display::Stage::current().addChild(std::make_shared<display::Quad>());
            const auto effect = std::make_shared<QueuePropertyJuggler>(0.02, QueuePropertyJuggler::PROPERTIES_FLASH());
            effect->setTarget(&target);
            effect->setLoop(1);
            effect->onStartLoopFunc = call;
            effect->onCompleteFunc = later;
            return Thing(effect, [](auto& effect) { effect.advanceTime(0.02); });
        } },
    { "an effect that asks whether a loop may start",
        [](Call call, Call later) {
            display::Node& target = display::Stage::current().addChild(std::make_shared<display::Quad>());
            const auto effect
                = std::make_shared<motion::QueuePropertyJuggler>(0.02, motion::QueuePropertyJuggler::PROPERTIES_FLASH());
            effect->setTarget(&target);
            effect->setLoop(1);
            // The answer is true even though the effect no longer exists. An effect that went on
            // with that answer would start the loop and run `later`.
            effect->isValidFunc = [call] {
                call();
                return true;
            };
            effect->onStartLoopFunc = later;
            return Thing(effect, [](auto& effect) { effect.advanceTime(0.02); });
        } },
    { "an effect in one of its steps",
        [](Call call, Call later) {
            display::Node& target = display::Stage::current().addChild(std::make_shared<display::Quad>());
            motion::EffectJuggler::PropertySet set { { display::Property::alpha, 0 } };
            // The callback belongs to a step of the effect, not to the effect as a whole, so it
            // runs before `onCompleteFunc` has its turn.
            set.onComplete = call;
            const auto effect = std::make_shared<motion::QueuePropertyJuggler>(0.02, std::vector { set });
            effect->setTarget(&target);
            effect->setLoop(1);
            effect->onCompleteFunc = later;
            return Thing(effect, [](auto& effect) { effect.advanceTime(0.02); });
        } },
    { "a sequence of functions",
        [](Call call, Call later) {
            const auto trigger = std::make_shared<cycle::SequenceTrigger>();
            trigger->addFunctions({ call, later });
            return Thing(trigger, [](auto& trigger) { trigger.perform(); });
        } },
    { "a fight in waves",
        [](Call call, Call later) {
            // The registry is passed by reference, so it is static and lasts longer than the
            // trigger.
            static cycle::NodeCycle registry;
            const auto waves = std::make_shared<cycle::WaveTrigger>(registry);
            waves->addWave(1);
            waves->setOnWaveStartFunc(0, call);
            waves->setOnWaveStartFunc(1, later);
            return Thing(waves, [](auto& waves) { waves.perform(); });
        } },
    { "a loader",
        [](Call call, Call later) {
            // `later` stands in two places: as the next function of the group and as the next
            // entry of the manager. Both loops have to stop. The local reference to the group ends
            // with this function, so that only the manager keeps it.
            const auto group = std::make_shared<cycle::GroupFuncLoader>();
            group->addFuncObject("", call);
            group->addFuncObject("", later);
            const auto loader = std::make_shared<cycle::FuncLoaderManager>();
            loader->addFuncLoader(group);
            loader->addFuncObject("", later);
            return Thing(loader, [](auto& loader) { loader.runSlice(); });
        } },
    { "a count-down",
        [](Call call, Call later) {
            static const cycle::Timer timer([] { return 0.0; });
            // The counter starts at 0 and steps by -1, so an update completes the count-down. The
            // binder would be refreshed afterwards, and that must no longer happen.
            const auto clock = std::make_shared<values::CounterProperty>(timer, values::CounterProperty::Setting { .stepSize = -1 });
            clock->onCountDownCompletedFunc = call;
            clock->addBinder(std::make_shared<Caller>(later));
            return Thing(clock, [](auto& clock) { clock.update(); });
        } },
    { "a number that is shown",
        [](Call call, Call later) {
            const auto number = std::make_shared<values::NumericProperty>();
            number->addBinder(std::make_shared<Caller>(later));
            number->addBinder(std::make_shared<Caller>(call)); // the binder added last is refreshed first
            number->setValue(1);
            return Thing(number, [](auto& number) { number.update(); });
        } },
    { "a number that is shown for the first time",
        [](Call call, Call) {
            return Thing(std::make_shared<values::NumericProperty>(), [call](auto& number) {
                const auto binder = std::make_shared<Caller>(call);
                // Skips the silent first refresh, since here the first refresh is the one to be
                // tested. The binder is therefore added in the run and not while the object is
                // being made. The local pointer keeps the `Caller` alive while the number is
                // destroyed.
                binder->isShown = true;
                number.addBinder(binder);
            });
        } },
    { "the areas of a level",
        [](Call call, Call) {
            static space::BaseCoordination place(5, 5);
            const auto areas = std::make_shared<space::MultiBoundary2D>(place, std::vector<base::Rectangle> { { 0, 0, 10, 10 } });
            areas->onSwappingBoundaryFunc = call;
            return Thing(areas, [](auto& areas) { areas.update(); });
        } },
    { "a unit that changes its state",
        [](Call call, Call later) {
            // The machine refers to its states, so they are static, and they are filled anew to
            // take the present callbacks.
            static ai::BaseTimelineState stand, run;
            run = { .onReset = [call](double, bool) { call(); }, .action = later };
            stand = { .next = &run };
            // The machine enters `stand`, completes it and goes on to `run`. There `onReset`
            // destroys the machine before `action` has its turn. Nothing may touch the machine
            // after the last update.
            return Thing(std::make_shared<ai::StateMachine>(stand), [](auto& machine) {
                machine.update();
                machine.complete();
                machine.update();
            });
        } },
    { "a unit that leaves its state",
        [](Call call, Call later) {
            static ai::BaseTimelineState stand;
            stand = { .onExit = call, .onComplete = later };
            return Thing(std::make_shared<ai::StateMachine>(stand), [](auto& machine) {
                machine.update();
                // Completing is the last thing done here, because `onExit` destroys the machine
                // during this call.
                machine.complete();
            });
        } },
    { "a behaviour tree",
        [](Call call, Call later) {
            static cycle::Timer timer([] { return 0.0; });
            // The static timer and the phases, which belong to no single tree, are put back, so
            // that the tree starts from the same state each time.
            timer.setTotalElapseFrames(0);
            ai::BehaviorTree::resetPhases();
            const auto tree = std::make_shared<ai::BehaviorTree>(timer, ai::series(ai::call(call), ai::call(later)));
            return Thing(tree, [](auto& tree) { tree.update(); });
        } },
    { "a behaviour tree that asks whether it may decide",
        [](Call call, Call later) {
            static cycle::Timer timer([] { return 0.0; });
            timer.setTotalElapseFrames(0);
            ai::BehaviorTree::resetPhases();
            // Says yes after destroying the tree, so that a tree which only looked at the answer
            // would go on to `later`.
            const auto mayDecide = [call] {
                call();
                return true;
            };
            return Thing(std::make_shared<ai::BehaviorTree>(timer, ai::call(later), mayDecide), [](auto& tree) { tree.update(); });
        } },
};

} // namespace

TEST(Call, MayDestroyWhatMakesIt)
{
    // Made first and so destroyed last: some makers put nodes on the current stage.
    const TestStage stage;
    for (const auto& [name, make] : THINGS) {
        SCOPED_TRACE(name);
        std::optional<Thing> thing;
        int calls = 0, laterCalls = 0;
        // The callback reaches the object through `thing`, which is still empty while `make` runs.
        // A maker must therefore not let `call` run before it returns. Only `object` is reset, not
        // the whole `Thing`, because its `run` is still being executed at that moment.
        thing = make([&] { ++calls, thing->object.reset(); }, [&] { ++laterCalls; });
        // Some objects may need more than one run before they call. The loop ends as soon as the
        // object has gone, since `run` holds a plain pointer to it; the limit of five keeps an
        // object that never calls from hanging the test.
        for (int i = 0; i < 5 && thing->object; ++i)
            thing->run();
        EXPECT_EQ(calls, 1);
        EXPECT_EQ(laterCalls, 0);
    }
}
