namespace Tesmer;

public static partial class ExtensionMethods
{
    public static void SafePlay(this ParticleSystem? system) => system?.Play();

    /// <summary>Lets no more particles come; those that live play out.</summary>
    public static void SafeStop(this ParticleSystem? system) => system?.Stop();

    public static void SetSpeed(this ParticleSystem system, float speed) => system.Speed = speed;

    public static void SetEmissionEnabled(this ParticleSystem system, bool enabled) => system.Emitting = enabled;

    /// <summary>Gives new particles a colour; those that change theirs keep their own.</summary>
    public static void SetStartColor(this ParticleSystem system, Color color) => system.StartColor = color;

    public static void SetParticleSystemStartColor(this StageObject subject, Color color) =>
        subject.TraverseComponentsInChildren<ParticleSystem>(system => system.SetStartColor(color));

    public static void StopParticleSystem(this StageObject subject) =>
        subject.TraverseComponentsInChildren<ParticleSystem>(system => system.Stop(withChildren: false));

    public static void SetParticleSystemSortingOrder(this StageObject subject, int order) =>
        subject.GetInChildren<ParticleSystem>().SetSortingOrder(order);

    public static void AddParticleSystemSortingOrder(this StageObject subject, int delta)
    {
        if (subject.GetInChildren<ParticleSystem>() is { } system)
            system.SortingOrder += delta;
    }

    public static void SetParticleSystemSortingLayerIDOrder(this StageObject subject, SortingLayer sortingLayer, int sortingOrder)
    {
        if (subject.GetInChildren<ParticleSystem>() is { } system)
            (system.SortingLayer, system.SortingOrder) = (sortingLayer, sortingOrder);
    }
}
