namespace Brambletown.Game;

/// <summary>
/// Four backdrops, of which one hangs down. To change them, that one is hoisted and then the next one let down, to the row's
/// first <c>dragSound</c>. The drawing has to cover what is hoisted.
/// </summary>
[ScriptType(ItemScriptTypeConst.HANG_ITEM), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound)]
[Needs("Model/Item1", "Model/Item2", "Model/Item3", "Model/Item4")]
public class HangItemItem : BaseItem
{
    enum AnimStage { Static, Hoist, Lower }

    public const int Pieces = 4;
    const float DOWN_Y = 0, UP_Y = 4.9f, StageTime = 1 / 0.3f;

    Node[] items = [];
    Node? curItem, targetItem;
    Stages<AnimStage> animStage;

    /// <summary>During a change it is the one to come.</summary>
    public int curIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        items = [.. Enumerable.Range(1, Pieces).Select(number => Child("Item" + number))];
        SetIndex(data.state, update: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animStage.Now == AnimStage.Static) return;
        var isHoisting = animStage.Step() == AnimStage.Hoist;
        var progress = animStage.Progress(StageTime);
        if (isHoisting) curItem.SetLocalY(float.Lerp(DOWN_Y, UP_Y, progress));
        else targetItem.SetLocalY(float.Lerp(UP_Y, DOWN_Y, progress));
        if (progress >= 1) animStage.Go(isHoisting ? AnimStage.Lower : AnimStage.Static);
    }

    /// <param name="val">0 to 3.</param>
    /// <param name="update">Shows that one and hides the others, at whatever height they are.</param>
    public void SetIndex(int val, bool update)
    {
        archiveData.state = CheckedIndex(val, Pieces);
        if (!update) return;
        for (var i = 0; i < Pieces; i++) items[i].Active = i == curIndex;
    }

    /// <summary>Does nothing during another change.</summary>
    public void ChangeItem(int index)
    {
        if (animStage.Now != AnimStage.Static || index == curIndex) return;
        curItem = Hang(DOWN_Y);
        SetIndex(index, update: false);
        targetItem = Hang(UP_Y);
        animStage.Go(AnimStage.Hoist);
        PlayAudio(itemData.dragSound?.FirstOrDefault(), isLoop: false);
    }

    Node Hang(float y)
    {
        var piece = items[curIndex];
        piece.SetLocalY(y);
        piece.Active = true;
        return piece;
    }
}
