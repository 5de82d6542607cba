#pragma once

namespace space {
class IGameObject;
}

namespace level {

/// Holds and updates game objects. The level is a registry, and groups within it can be others.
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
    /// Moves an object from this registry to another one.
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
