namespace Tesmer.Actions;

/// <summary>Switches an object on or off. Forced to its end before it was played, it does nothing.</summary>
public sealed class ShowHide : ActionX
{
    private bool _isShow;

    public static ShowHide Create(StageObject subject, bool isShow)
    {
        var created = new ShowHide();
        created.Construct(subject, isShow);
        return created;
    }

    public static ShowHide Show(StageObject subject) => Create(subject, isShow: true);

    public static ShowHide Hide(StageObject subject) => Create(subject, isShow: false);

    public void Construct(StageObject subject, bool isShow)
    {
        Construct();
        (_target, _isShow) = (subject, isShow);
    }

    protected override bool OnPlay()
    {
        _target!.SetActive(_isShow);
        return true;
    }
}
