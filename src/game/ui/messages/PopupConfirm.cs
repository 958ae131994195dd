/*
 * Shows messages one at a time from a queue. OnShowPopup shows a message at once or lets it wait;
 * when the shown one has gone, End clears _shown, posts ShowNext if others wait, and gives the
 * answer. Button settings are stored in each Message, so those made while it waits take effect in
 * Show.
 */
using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="IPopupConfirm"/>
public sealed class PopupConfirm : BasePopupHasButton, IPopupConfirm
{
    /// <summary>Those that came while another one was to be read, in their order.</summary>
    private readonly List<Message> _waiting = [];

    private Message? _shown;

    /// <summary>The one that came last: whoever changes buttons means those of their own.</summary>
    private Message? _last;

    public void OnShowPopup(string title, string message, string buttonName, Sprite? icon, Callback? onConfirm = null, Callback? onClose = null)
    {
        _last = new Message(title, message, buttonName, icon, onConfirm, onClose);
        // The queue counts too: between End and the posted ShowNext nothing is shown, and a
        // newcomer would otherwise overtake those waiting.
        if (_shown != null || _waiting.Count > 0)
            _waiting.Add(_last);
        else
            Show(_last);
    }

    public void DisableButton()
    {
        if (_last == null)
            return;
        _last.HasButton = false;
        if (ReferenceEquals(_last, _shown))
            MainButton.Interactable = false;
    }

    public override void SetActiveButtonClose(bool isActive = true, bool canClose = true)
    {
        if (_last == null)
            return;
        (_last.HasCloseButton, _last.CanClose) = (isActive, canClose);
        if (ReferenceEquals(_last, _shown))
            base.SetActiveButtonClose(isActive, canClose);
    }

    public void TakeBack(Callback onClose)
    {
        // A shown message closes as usual, while one that waits is dropped without its OnClose
        // being called.
        if (_shown?.OnClose == onClose)
            ClosePopup(playAnimation: true);
        else
            _waiting.RemoveAll(message => message.OnClose == onClose);
    }

    protected override void OnClickButton()
    {
        Message message = _shown!;
        HideWith(() => End(message.OnConfirm));
    }

    private void Show(Message message)
    {
        _shown = message;
        SetTitle(message.Title);
        SetMessage(message.Text);
        MainButton.Object.GetOrAdd<ButtonIconText>().SetIconAndTextButton(message.Icon, message.ButtonName);
        MainButton.Interactable = message.HasButton;
        OpenPopup(() => End(message.OnClose));
        // Calls the base method because the override would write to _last, which may be a later
        // message than this one.
        base.SetActiveButtonClose(message.HasCloseButton, message.CanClose);
    }

    private void End(Callback? answer)
    {
        // Cleared before the answer, so that a message the answer brings can show at once if none
        // waits.
        _shown = null;
        // Those who hear that it has gone come first.
        if (_waiting.Count > 0)
            Stage.Post(ShowNext);
        answer?.Invoke();
    }

    private void ShowNext()
    {
        // Things may have changed since this was posted: the popup may be destroyed, another
        // message shown, or the queue emptied by TakeBack.
        if (!this.Exists() || _shown != null || _waiting.Count == 0)
            return;
        Message next = _waiting[0];
        _waiting.RemoveAt(0);
        Show(next);
    }

    /// <summary>
    /// Compared by reference above, since two records with equal contents would count as equal.
    /// </summary>
    private sealed record Message(string Title, string Text, string ButtonName, Sprite? Icon, Callback? OnConfirm, Callback? OnClose)
    {
        public bool HasButton { get; set; } = true;

        public bool HasCloseButton { get; set; } = true;

        public bool CanClose { get; set; } = true;
    }
}
