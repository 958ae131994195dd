/*
 * Stops an object's particle systems one by one, each without its children.
 */
namespace Tesmer;

public static partial class ExtensionMethods
{
    public static void StopParticleSystem(this StageObject subject) =>
        subject.TraverseComponentsInChildren<ParticleSystem>(system => system.Stop(withChildren: false));
}
