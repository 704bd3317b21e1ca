namespace Brambletown.Game;

// Parts of the model that a finger can press. They are declared in Init; the base's TouchDown, QuicklyTouch and TouchUp work them.
public partial class BaseItem
{
    List<ItemButton>? ownButtons;
    List<Collider>? buttonHits;

    /// <summary>Makes a child with a collider one that <see cref="ButtonAt(Vector2)"/> finds, by moving it to the layer of check areas.</summary>
    protected Node Button(string path) => Button(Child(path));

    /// <inheritdoc cref="Button(string)"/>
    protected Node Button(Node node)
    {
        if (node.IsBelow(model) && node.GetComponent<Collider>() == null) LogBadData($"the button \"{node.Name}\" has no guide");
        if (!isUIObj) node.Layer = LayerConst.ITEM_CHECK_AREA;
        hasButtons = true;
        return node;
    }

    /// <summary>The action is called for a tap on that child, from the base's <see cref="QuicklyTouch"/>.</summary>
    protected void OnTap(string path, Action action) => OnTap(Child(path), action);

    /// <inheritdoc cref="OnTap(string, Action)"/>
    protected void OnTap(Node button, Action action) => Declare(Button(button)).tap += action;

    /// <summary>
    /// The action is called when a finger goes down on that child, from the base's <see cref="TouchDown"/>;
    /// <paramref name="onRelease"/> when that finger lifts, wherever it is by then.
    /// </summary>
    protected void OnPress(string path, Action action, Action? onRelease = null) => OnPress(Child(path), action, onRelease);

    /// <inheritdoc cref="OnPress(string, Action, Action)"/>
    protected void OnPress(Node button, Action action, Action? onRelease = null)
    {
        var declared = Declare(Button(button));
        declared.press += action;
        declared.release += onRelease;
    }

    /// <summary>The same with the usual click after it, for a button that always does something.</summary>
    protected void OnClick(string path, Action action) => OnClick(Child(path), action);

    /// <inheritdoc cref="OnClick(string, Action)"/>
    protected void OnClick(Node button, Action action) => OnPress(button, () =>
    {
        action();
        Sound(AudioConst.BTN_1);
    });

    /// <summary>The child shows its "Down" instead of its "Up" from a press on it until that finger lifts.</summary>
    protected void ShowsPress(string path) => ShowsPress(Child(path));

    /// <inheritdoc cref="ShowsPress(string)"/>
    protected void ShowsPress(Node button) => ShowUp(Button(button));

    /// <summary>The same for a press anywhere on the item. The node needs no collider, and may be missing.</summary>
    protected void ShowsAnyPress(Node? button)
    {
        if (button != null) ShowUp(button).takesAnyPress = true;
    }

    /// <summary>
    /// A press anywhere on the item shows that node until the finger lifts, if <paramref name="when"/> allows it. The node needs no
    /// collider, and may be missing.
    /// </summary>
    protected void ShowWhilePressed(Node? look, Func<bool>? when = null)
    {
        if (look == null) return;
        var button = Declare(look);
        button.takesAnyPress = true;
        button.press += () => look.Active |= when?.Invoke() ?? true;
        button.release += () => look.Active = false;
    }

    /// <summary>The nearest of the item's own check areas at a point of the world. Those of other items don't count.</summary>
    protected Node? ButtonAt(Vector2 point)
    {
        Hits.AllAt(point, LayerConst.ITEM_CHECK_AREA, buttonHits ??= []);
        foreach (var hit in buttonHits)
            if (hit.Node.GetComponentAbove<BaseItem>() == this) return hit.Node;
        return null;
    }

    /// <summary>The one under a finger; none for a tap without a finger.</summary>
    protected Node? ButtonAt(TouchEventData? finger) => finger == null ? null : ButtonAt(finger.AimPos);

    ItemButton ShowUp(Node node)
    {
        var button = Declare(node);
        button.showsPress = true;
        node.SetBtnState(false);
        return button;
    }

    ItemButton Declare(Node node)
    {
        if (FindButton(node) is { } known) return known;
        (ownButtons ??= []).Add(new(node));
        return ownButtons[^1];
    }

    ItemButton? FindButton(Node? node)
    {
        for (var i = 0; i < ownButtons?.Count; i++)
            if (ownButtons[i].node == node) return ownButtons[i];
        return null;
    }

    bool AnswersAnyPress => ownButtons != null && ownButtons.Exists(static button => button.takesAnyPress);

    void PressButtons(TouchEventData finger)
    {
        if (ownButtons == null || isDIYModel) return;
        var touched = ButtonAt(finger);
        for (var i = 0; i < ownButtons.Count; i++)
            if (ownButtons[i].takesAnyPress || ownButtons[i].node == touched) ownButtons[i].Press(finger);
    }

    void TapButton(TouchEventData? finger)
    {
        if (ownButtons != null) FindButton(ButtonAt(finger))?.tap?.Invoke();
    }

    /// <summary>Also those whose finger has gone without a word, as it does while another one carries the item.</summary>
    void ReleaseButtons(TouchEventData finger)
    {
        for (var i = 0; i < ownButtons?.Count; i++)
            if (ownButtons[i].finger is { } holder && (holder == finger || holder.selectItem != this)) ownButtons[i].Release();
    }

    sealed class ItemButton(Node node)
    {
        public readonly Node node = node;
        public Action? tap, press, release;
        public bool showsPress, takesAnyPress;

        /// <summary>The last one that has pressed it, until it lifts.</summary>
        public TouchEventData? finger;

        public void Press(TouchEventData by)
        {
            finger = by;
            if (showsPress) node.SetBtnState(true);
            press?.Invoke();
        }

        public void Release()
        {
            finger = null;
            if (showsPress) node.SetBtnState(false);
            release?.Invoke();
        }
    }
}
