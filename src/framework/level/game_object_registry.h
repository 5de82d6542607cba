#pragma once

namespace space {
class IGameObject;
}

namespace level {

/// Holds and updates game objects: the level does so, or a group within it.
class IGameObjectRegistry {
public:
    virtual void registerGameObject(space::IGameObject& object) = 0;
    virtual void unregisterGameObject(space::IGameObject& object) = 0;

    template <class Object>
    Object& addGameObject(Object& object)
    {
        registerGameObject(object);
        return object;
    }
    /// Hands an object over to the target.
    template <class Object>
    Object& redirectGameObject(Object& object, IGameObjectRegistry& target)
    {
        unregisterGameObject(object);
        return target.addGameObject(object);
    }

protected:
    ~IGameObjectRegistry() = default;
};

} // namespace level
