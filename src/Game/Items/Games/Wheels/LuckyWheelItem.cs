namespace Brambletown.Game;

/// <summary>A wheel of fortune that is spun by a tap anywhere. When it stands, its two rings of lamps blink in turn.</summary>
[ScriptType(ItemScriptTypeConst.LUCKY_WHEEL), Needs("Model/LampOpen", "Model/LampClose", "Model/Btn/Down")]
public class LuckyWheelItem : DrivenWheelItem
{
    const float BlinkTime = 0.2f;

    Node lampOpen = null!, lampClose = null!;

    protected override float MostDriveTime => 6;

    protected override float SpeedSpread => 0;

    protected override float EndingTime => 2;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (lampOpen, lampClose) = (Child("LampOpen"), Child("LampClose"));
        ShowWhilePressed(Child("Btn/Down"), when: () => !isPlayAnim);
        ShowEither(false, lampOpen, lampClose);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (spin.Now != Stage.Ending) return;
        ShowEither(true, lampOpen, lampClose);
        SetLampIndex((int)(spin.Time / BlinkTime) % 2);
    }

    public void SetLampIndex(int showIndex) => ShowOnly(lampOpen, showIndex);

    protected override void OnSpinEnd() => ShowEither(false, lampOpen, lampClose);
}
