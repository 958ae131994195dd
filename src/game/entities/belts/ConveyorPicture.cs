using Tesmer.Actions;

namespace Tesmer;

/// <summary>A belt with an arrow for each of its cells. The arrows go round with it, also round its corners.</summary>
public sealed class ConveyorPicture : Component
{
    private readonly List<Transform> _arrows = [];
    private IReadOnlyList<ConveyorItem> _items = [];

    public void Construct(IReadOnlyList<ConveyorItem> items)
    {
        _items = items;
        int order = SortingOrders.GetObjectBelow(items[0].Row);
        Object.Add<SortingGroup>(group => group.SortingOrder = order);
        (int top, int left) = (items.Min(static item => item.Row), items.Min(static item => item.Column));
        (int bottom, int right) = (items.Max(static item => item.Row), items.Max(static item => item.Column));
        foreach (ConveyorItem item in items)
        {
            string upright = item.Row == top ? "top" : item.Row == bottom ? "bottom" : "";
            string level = item.Column == left ? "left" : item.Column == right ? "right" : "";
            string side = upright == "" || level == "" ? upright + level : $"{upright}-{level}";
            EntityFactory.AddPart(Object, $"fixtures/conveyor-{side}", 0).Transform.LocalPosition = item.Transform.LocalPosition;
            _arrows.Add(EntityFactory.AddPart(Object, "fixtures/conveyor-arrow", 1).Transform);
        }
        Show(0);
    }

    /// <summary>Takes each arrow to the next cell.</summary>
    public void Move(float duration) => Object.PlayAction(Sequence.Create(
        CallFuncFloat.Create(LerpFloatController.Create(0, 1, duration), Show),
        CallFunc.Create(() => Show(0))));

    /// <param name="way">How far each arrow has left its cell, up to 1.</param>
    private void Show(float way)
    {
        for (int i = 0; i < _arrows.Count; i++)
        {
            // Half of the way is in this cell, half in the next.
            float place = way + 0.5f;
            Place(_arrows[i], place < 1 ? i : (i + 1) % _items.Count, place % 1);
        }
    }

    /// <param name="way">From where the belt enters the cell, 0, to where it leaves it, 1.</param>
    private void Place(Transform arrow, int index, float way)
    {
        const float Half = Configs.BoardCellSize / 2;
        ConveyorItem item = _items[index];
        Direction from = _items[(index + _items.Count - 1) % _items.Count].Direction;
        Direction to = item.Direction;
        Vector3 middle = item.Transform.LocalPosition;
        (Vector3 ahead, Vector3 aside) = (from.GetDeltaPosition(Half), to.GetDeltaPosition(Half));
        float turn = to == from ? 0 : to == from.GetLeft() ? 90 : -90;
        arrow.LocalRotation = from.GetRotation() + turn * way;
        if (turn == 0)
        {
            arrow.LocalPosition = middle + ahead * (2 * way - 1);
            return;
        }
        (float sin, float cos) = MathF.SinCos(way * MathF.PI / 2);
        arrow.LocalPosition = middle - ahead + aside + ahead * sin - aside * cos;
    }
}
