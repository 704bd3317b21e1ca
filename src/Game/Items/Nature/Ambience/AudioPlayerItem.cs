namespace Brambletown.Game;

/// <summary>
/// Loops one of its sounds, as far as "scriptParams" says. If the row's <c>state</c> is 1 and it has two, the first is heard
/// while the place has any light and the second in the dark.
/// </summary>
[ScriptType(ItemScriptTypeConst.AUDIO_PLAYER)]
public class AudioPlayerItem : AmbientSoundItem
{
    float curLight;

    bool FollowsLight => itemData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        range = Params.Number(or: HearingRange);
        if (FollowsLight) GlobalEventSystem.Bind(GameEvent.SCENE_LIGHT_UPDATE, OnSceneLightUpdate);
    }

    public override void ResetState()
    {
        base.ResetState();
        PlayAudio();
    }

    public void OnSceneLightUpdate(BaseEvent evt)
    {
        curLight = (float)evt.Parameters!;
        PlayAudio();
    }

    public void PlayAudio()
    {
        if (FollowsLight && itemData.dragSound is [var lit, var dark]) Hum(curLight > 0 ? lit : dark, on: true);
        else if (!IsOnlyShown) PlayDragSound();
    }

    public override void OnScriptDestroy()
    {
        GlobalEventSystem.UnBind(GameEvent.SCENE_LIGHT_UPDATE, OnSceneLightUpdate);
        base.OnScriptDestroy();
    }
}
