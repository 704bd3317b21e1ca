namespace Brambletown.Game;

/// <summary>Keys that sound under every finger, also under one that slides over them, and show their "Down" for as long as it stays.</summary>
public abstract class KeyboardItem : BaseItem
{
    /// <summary>Under each finger that is down, the last key that it has met.</summary>
    readonly Dictionary<TouchEventData, Node> fingers = [];

    /// <summary>As they are drawn: the black ones come last, as they lie on the white ones.</summary>
    protected Node[] keys = [];

    /// <summary>The node whose children are the keys.</summary>
    protected abstract string KeyFolder { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        keys = [.. Child(KeyFolder).Children];
        foreach (var key in keys) Button(key).SetBtnState(false);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        CheckKey(touchEventData);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        CheckKey(touchEventData);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        Lift(touchEventData);
    }

    /// <summary>For a tap beside the keys.</summary>
    public override void PlayQuicklyClickSound()
    {
        if (fingers.Count == 0) base.PlayQuicklyClickSound();
    }

    protected bool IsKeyHeld(Node key) => fingers.ContainsValue(key);

    /// <summary>A finger has come onto that key.</summary>
    /// <param name="at">Which one, from 0.</param>
    protected virtual void Press(Node key, int at) => key.SetBtnState(true);

    /// <summary>No finger holds that key any more.</summary>
    protected virtual void Release(Node key) => key.SetBtnState(false);

    /// <summary>A finger beside the keys goes on holding its last one: it may slide back without striking it again.</summary>
    void CheckKey(TouchEventData finger)
    {
        if (ButtonAt(finger) is not { } key || fingers.GetValueOrDefault(finger) == key) return;
        var at = Array.IndexOf(keys, key);
        if (at < 0) return;
        Lift(finger);
        fingers[finger] = key;
        Press(key, at);
    }

    void Lift(TouchEventData finger)
    {
        if (fingers.Remove(finger, out var key) && !IsKeyHeld(key)) Release(key);
    }
}
