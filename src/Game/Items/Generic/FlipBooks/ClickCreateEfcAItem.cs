namespace Brambletown.Game;

/// <summary>
/// An engine that a tap sets puffing, and the next one stops. Each puff is the row's <c>dragEfc</c> at "CreatePoint", with a
/// <c>clickSound</c> at once and a <c>dragSound</c> later. "scriptParams" has, in seconds, the shortest and the longest wait, the
/// life of a puff, and how much later that sound comes.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_CREATE_EFC_A), Saves(AttributeName.STATE, AlwaysState = true)]
[Silent(Hook.PlayClickSound | Hook.DragSound | Hook.DragEffect)]
public class ClickCreateEfcAItem : BaseItem
{
    readonly List<float> soundTimers = [];
    Countdown waitTimer;
    float minIntervalTime, maxIntervalTime, aliveTime, soundTime;

    public bool isOpen => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params is { IsEmpty: false } times)
            (minIntervalTime, maxIntervalTime, aliveTime, soundTime) = (times.Number(0), times.Number(1), times.Number(2), times.Number(3));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isOpen || itemData.dragEfc == "" || IsOnlyShown) return;
        waitTimer.Ends();
        if (CanCreate())
        {
            CreateEfc();
            soundTimers.Add(soundTime);
        }
        for (var i = soundTimers.Count - 1; i >= 0; i--)
        {
            if ((soundTimers[i] -= Clock.FrameTime) > 0) continue;
            soundTimers.RemoveAt(i);
            PlayAudio(itemData.dragSound, isLoop: false);
        }
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (InStorageBox()) return;
        IsOpen(!isOpen);
        waitTimer.Stop();
        Sound(AudioConst.BTN_1);
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (InStorageBox()) IsOpen(false);
    }

    public void IsOpen(bool val) => archiveData.state = val ? 1 : 0;

    public bool CanCreate() => !waitTimer.IsRunning;

    public void CreateEfc()
    {
        if (itemData.dragEfc == "") return;
        if (model?.Find("CreatePoint") is { } point)
        {
            EffectManager.Instance.ShowEffect(itemData.dragEfc, point.Position, aliveTime).PointTop(Vector2.TransformNormal(Vector2.UnitY, point.ToWorld));
            PlayAudio(itemData.clickSound, isLoop: false);
            PlayClickSound();
        }
        waitTimer.Start(Chance.Range(minIntervalTime, maxIntervalTime));
    }
}
