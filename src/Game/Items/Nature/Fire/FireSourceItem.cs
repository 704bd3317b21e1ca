namespace Brambletown.Game;

/// <summary>
/// A match, a torch or a lighter. While it is dragged, fire passes between it and what it meets. Its child "Fire" is shown
/// while it burns, and every node of that name gets the row's <c>effect</c> as its flame. "scriptParams" is its kind.
/// </summary>
[ScriptType(ItemScriptTypeConst.FIRE_SOURCE), Silent(Hook.PlayQuicklyClickSound)]
public class FireSourceItem : FireItem
{
    public enum SourceType
    {
        /// <summary>Takes fire only while it is dragged, and then burns until the place is left.</summary>
        Igniter,

        /// <summary>A tap lights it and puts it out.</summary>
        Match,

        /// <summary>Needs another flame, and an extinguisher.</summary>
        Normal,

        /// <summary>As a match.</summary>
        Bonfire,

        /// <summary>A tap changes between "Open" and "Close". It can't be put out, and is closed when the place is entered.</summary>
        Lighter,
    }

    Node[] firePoints = [];

    public SourceType type { get; private set; }

    /// <summary>It catches fire from a flame that is brought to it, can be put out, and comes back from a save as it was.</summary>
    bool IsFuel => type is SourceType.Match or SourceType.Normal or SourceType.Bonfire;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (isDIYObj) return;
        firePoints = [.. Child("").GetTree().Where(node => node.Name == "Fire")];
        foreach (var point in firePoints) LoopEffect(itemData.effect, point, on: true)?.Name = "efcFire";
        if (!Params.IsEmpty) type = Params.Choice<SourceType>(0);
        if (IsFuel) SetState(GetState());
        else data.state = (int)State.Hide;
    }

    public override void SetState(State val)
    {
        archiveData.state = (int)val;
        model?.Find("Fire").SetObjectActive(IsBurning);
        Hum(itemData.dragSound, IsBurning);
        if (type != SourceType.Lighter) return;
        ShowEither(IsBurning, model?.Find("Open"), model?.Find("Close"));
        if (IsBurning) base.PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
        else base.StopDragEffect();
    }

    /// <summary>Switches the kinds that a tap switches.</summary>
    /// <param name="needAudio">With the sound of a tap.</param>
    /// <param name="needFireOut">A flame goes out with hiss and smoke.</param>
    public void ChangeState(bool needAudio, bool needFireOut)
    {
        if (type is not (SourceType.Match or SourceType.Bonfire or SourceType.Lighter)) return;
        if (IsBurning && IsFuel && needFireOut) FireOut();
        else SetState(IsBurning ? State.Hide : State.Show);
        if (needAudio) PlayOCSound();
    }

    /// <summary>The first of the row's two <c>quicklyClickSound</c> for a flame, the second for none.</summary>
    public void PlayOCSound()
    {
        if (itemData.quicklyClickSound is not { Length: < 2 }) Sound(itemData.quicklyClickSound, at: IsBurning ? 0 : 1, or: AudioConst.BTN_1);
    }

    public override void FireOut()
    {
        if (!IsBurning || !IsFuel) return;
        SetState(State.Hide);
        Sound(AudioConst.FIRE_OUT);
        foreach (var point in firePoints) ShowSmoke(point);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeState(needAudio: true, needFireOut: true);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (collData.item is not FireItem other || other.IsBurning == IsBurning) return;
        if (IsBurning)
        {
            if (other is FirePointItem or FireSourceItem { IsFuel: true }) other.SetState(State.Show);
        }
        else if (other is FirePointItem || other is FireSourceItem && type != SourceType.Lighter) SetState(State.Show);
    }

    // A lighter's drag effect is its flame, and the drag sound of all but the igniter is their burning: no drag begins or ends them.

    public override void PlayDragEffect(double z, int sortType)
    {
        if (type != SourceType.Lighter) base.PlayDragEffect(z, sortType);
    }

    public override void StopDragEffect()
    {
        if (type != SourceType.Lighter) base.StopDragEffect();
    }

    public override void PlayDragSound()
    {
        if (type == SourceType.Igniter) base.PlayDragSound();
    }

    public override void StopDragSound()
    {
        if (type == SourceType.Igniter) base.StopDragSound();
    }
}
