namespace Brambletown.Game;

/// <summary>
/// A volcano that smokes, bubbles and erupts: each skeleton below "Anim" is a stage, which loops between its events "repeat" and
/// "end". A tap moves on to the next stage; at the last one it stops the machine, and that stage plays to its end.
/// </summary>
/// <remarks>
/// The row has a drag sound for each stage, either a loop or "intro,loop", and its drag effect runs in the first stage. With a
/// negative state it starts stopped.
/// </remarks>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_J), Saves(AttributeName.STATE), Needs("Model/Anim"), Silent(Hook.DragEffect | Hook.DragSound)]
public class ClickPlaySpineJItem : BaseItem, IBtnAction
{
    /// <summary>The record has one decimal place for the stage.</summary>
    const int MostStages = 10;

    QvAnimation[] anims = [];
    string[][] sounds = [];

    /// <summary>When the first "repeat" came. It holds for all stages.</summary>
    float trackTime;

    public bool isOpen => archiveData.state % 100 > 9;

    public int curIndex => archiveData.state % 10;

    QvAnimation Stage => anims[curIndex];

    Action Completed => field ??= OnComplete;

    Action<TrackEntry, KeyedEvent> Cued => field ??= OnEvent;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var stages = Child("Anim");
        anims = stages.ChildCount > 0 ? [.. stages.GetChildren().Take(MostStages).Select(stage => new QvAnimation(stage))] : [new(stages)];
        sounds = [.. (itemData.dragSound ?? []).Select(entry => entry.Split(','))];
        foreach (var stage in anims)
        {
            stage.SetObjectActive(true);
            PutAway(stage);
        }
        if (data.state >= 1) Remember(isOpen, CheckedIndex(curIndex, anims.Length));
        else Remember(running: itemData.state >= 0, 0);
        if (isOpen) PlayAnim();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        UpdateState();
        Sound(AudioConst.BTN_1);
    }

    public void OnBtnDown(BaseItem item) => UpdateState();

    public void UpdateState()
    {
        if (!isOpen)
        {
            Remember(running: true, curIndex);
            if (!Stage.IsPlaying()) PlayAnim();
        }
        else if (curIndex == anims.Length - 1)
        {
            Remember(running: false, curIndex);
            RemoveAudioPlayer();
        }
        else
        {
            PutAway(Stage);
            Remember(running: true, curIndex + 1);
            PlayAnim();
        }
    }

    static void PutAway(QvAnimation stage)
    {
        stage.ResetToDefaultState();
        stage.SetAlpha(0);
    }

    void Remember(bool running, int stage) => archiveData.state = 100 + (running ? 10 : 0) + stage;

    void PlayAnim()
    {
        Stage.SetAlpha(1);
        PlayStage(from: 0);
        RunDragEffect(on: curIndex == 0);
        UpdateSound(isStart: true);
    }

    void PlayStage(float from) => Stage.Play(onComplete: Completed, trackTime: from, onEvent: Cued);

    void UpdateSound(bool isStart)
    {
        switch (sounds.ElementAtOrDefault(curIndex))
        {
            case [var loop] when isStart: Hum(loop, on: true); break;
            case [var intro, _] when isStart && !IsOnlyShown: PlayAudio(intro, isLoop: false); break;
            case [_, var loop]: Hum(loop, on: true); break;
        }
    }

    void OnComplete()
    {
        if (isOpen)
        {
            PlayAnim();
            return;
        }
        PutAway(Stage);
        RunDragEffect(on: false);
        Remember(running: false, 0);
    }

    void OnEvent(TrackEntry entry, KeyedEvent keyed)
    {
        if (keyed.name == "repeat" && trackTime <= 0) trackTime = keyed.time;
        // A stopped machine stays silent: nothing would end a loop that began now.
        if (!isOpen) return;
        if (keyed.name == "end") PlayStage(from: trackTime);
        if (keyed.name is "repeat" or "end") UpdateSound(isStart: false);
    }
}
