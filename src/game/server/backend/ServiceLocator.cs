namespace Calvenor.Utils;

/// <summary>Where the clients of our servers find one another: each is known by the type that others need, and is there once.</summary>
public sealed class ServiceLocator
{
    private static readonly Dictionary<Type, object?> _instances = [];
    private static readonly Dictionary<Type, Func<object>> _makers = [];

    static ServiceLocator() => Stage.Closed += static () =>
    {
        _instances.Clear();
        _makers.Clear();
    };

    private ServiceLocator()
    {
    }

    public static ServiceLocator SharedInstance { get; } = new();

    /// <param name="reflect">Takes the place of one that is there already.</param>
    public void RegisterService<T>(T? instance, bool reflect = false) where T : class => Put(_instances, typeof(T), instance, reflect);

    /// <summary>Names the class of which one is made when somebody first needs it.</summary>
    /// <inheritdoc cref="RegisterService{T}(T, bool)"/>
    public void RegisterService<T, TConcrete>(bool reflect = false) where T : class where TConcrete : T, new() =>
        Put(_makers, typeof(T), static () => new TConcrete(), reflect);

    /// <param name="typeReflect">Takes the place of a class that is named already.</param>
    /// <param name="instanceReflect">Takes the place of an instance that is there already.</param>
    public void RegisterService<T, TConcrete>(T? instance, bool typeReflect, bool instanceReflect) where T : class where TConcrete : T, new()
    {
        RegisterService(instance, instanceReflect);
        RegisterService<T, TConcrete>(typeReflect);
    }

    /// <param name="lazyInstance">Makes one when there is none yet, if its class is known.</param>
    /// <returns>None when nobody offers it.</returns>
    public T? Resolve<T>(bool lazyInstance = true) where T : class
    {
        if (!_instances.TryGetValue(typeof(T), out object? instance) && lazyInstance && _makers.TryGetValue(typeof(T), out Func<object>? make))
            _instances[typeof(T)] = instance = make();
        return (T?)instance;
    }

    public bool UnRegisterServiceInstance<T>() => _instances.Remove(typeof(T));

    /// <returns>Whether both the class and an instance were there.</returns>
    public bool UnRegisterServiceType<T>() => UnRegisterServiceTypeUnsafe<T>() & UnRegisterServiceInstance<T>();

    /// <summary>Forgets the class. One that was made stays.</summary>
    public bool UnRegisterServiceTypeUnsafe<T>() => _makers.Remove(typeof(T));

    private static void Put<T>(Dictionary<Type, T> services, Type type, T service, bool reflect)
    {
        if (reflect)
            services[type] = service;
        else
            services.TryAdd(type, service);
    }
}
