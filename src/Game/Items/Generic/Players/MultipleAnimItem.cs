namespace Brambletown.Game;

/// <summary>
/// Portraits that giggle together: now and then flip-books of several items play, one to three times in a row. "scriptParams"
/// has an item's id and the paths of its flip-books, and after each "|" the same for another item.
/// </summary>
[ScriptType(ItemScriptTypeConst.MULTIPLE_ANIM)]
public class MultipleAnimItem : BaseItem
{
    const float minInterval = 3, maxInterval = 10;
    const int MostPlays = 3;

    readonly List<FrameAnimation> animList = [];
    Countdown waitTimer;
    int playAnimCounter;

    public override void ResetState()
    {
        base.ResetState();
        animList.Clear();
        var groups = Params.Split('|');
        for (var i = 0; i < groups.Count; i++)
        {
            if (groups.Piece(i).Texts() is not [var id, .. var paths]) continue;
            var owner = id == itemData.id ? this : Partner<BaseItem>(id);
            foreach (var path in paths) AddAnim(owner?.model, path);
        }
        ResetWaitTimer();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animList.Count == 0) return;
        if (waitTimer.Ends())
        {
            PlayAnims();
            playAnimCounter = Chance.Range(0, MostPlays);
        }
        else if (!waitTimer.IsRunning && !animList[0].isPlaying)
        {
            if (--playAnimCounter >= 0) PlayAnims();
            else ResetWaitTimer();
        }
    }

    void AddAnim(Node? owner, string path)
    {
        if (owner?.Find(path)?.GetComponent<FrameAnimation>() is { } anim) animList.Add(anim);
    }

    void ResetWaitTimer() => waitTimer.Start(Chance.Range(minInterval, maxInterval));

    void PlayAnims()
    {
        foreach (var anim in animList) anim.Play(isLoop: false);
    }
}
