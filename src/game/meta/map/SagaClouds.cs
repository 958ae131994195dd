using Brenvik;

namespace Tesmer;

/// <summary>The places of the clouds over a closed area.</summary>
public sealed class SagaClouds : Component, ICacheSender
{
    /// <summary>The order of the clouds at the upper edge of the area; those further down lie over them.</summary>
    public int Order { get; set; }

    Vector2 ICacheSender.ToWorldPosition(Vector2 localPosition) => Transform.ToWorld(localPosition);

    void ICacheSender.SetStageObject(StageObject subject, Vector2 localPosition)
    {
        subject.Transform.Position = new Vector3(Transform.ToWorld(localPosition), 0);
        subject.Get<SagaCloudElement>()!.Arrange(Order, localPosition.Y);
    }
}
