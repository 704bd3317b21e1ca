namespace Brambletown.Game;

/// <summary>
/// A sewing machine. Whatever cloth is laid on it is sewn at once: the needle rattles, the thread jerks, lamps light up in turn, and
/// then a garment lies there.
/// </summary>
[ScriptType(ItemScriptTypeConst.SEWING_MACHINE), Silent(Hook.DragEffect)]
[Needs("Model/Front/Lamp", "Model/Front/Line/Pole", "Model/Front/Needle")]
public class SewingMachineItem : BaseItem
{
    const float SewingTime = 3, LampTime = 0.5f;

    /// <summary>Radians a second.</summary>
    const float NEEDLE_SPEED = 30;

    /// <summary>How far the thread turns, in degrees, and the needle moves.</summary>
    const float LineSwing = 2, Stitch = 0.02f;

    Node lamps = null!, line = null!, linePole = null!, needle = null!;
    float needleOriginalY;
    Countdown sewing;
    Metronome lampTimer;
    int curLampIndex;
    ClothItem? cloth;

    public bool isPlayAnim => sewing.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (lamps, line, linePole, needle) = (Child("Front/Lamp"), Child("Front/Line"), Child("Front/Line/Pole"), Child("Front/Needle"));
        needleOriginalY = needle.LocalPosition.Y;
        SetCurLampIndex(0);
    }

    public override bool CanAttatchItem(BaseItem? item) => !isPlayAnim && item is ClothItem && base.CanAttatchItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (!isPlayAnim && item is ClothItem { itemData.changeIds.Length: > 0 } piece) Sew(piece);
        return true;
    }

    void Sew(ClothItem piece)
    {
        cloth = piece;
        cloth.SetAllCollidersEnabled(false);
        sewing.Start(SewingTime);
        lampTimer.Reset();
        RunDragEffect(on: true);
        Hum(AudioConst.SEWINGMACHINE_1, on: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        if (sewing.Ends())
        {
            Finish();
            return;
        }
        if (lampTimer.Every(LampTime)) SetCurLampIndex(curLampIndex + 1);
        MoveNeedle(MathF.Sin(sewing.Elapsed * NEEDLE_SPEED));
    }

    void Finish()
    {
        SetCurLampIndex(0);
        MoveNeedle(0);
        RunDragEffect(on: false);
        Hum(AudioConst.SEWINGMACHINE_1, on: false);
        // What can't become a garment is cloth that can be taken away again.
        if (cloth is { IsDestroy: false } && cloth.ChangeToClothing() == null) cloth.SetAllCollidersEnabled(true);
        cloth = null;
    }

    void MoveNeedle(float swing)
    {
        SetLineAngle(swing * LineSwing);
        needle.SetLocalY(needleOriginalY + swing * Stitch);
    }

    /// <summary>The reel on the thread's other end stays upright.</summary>
    public void SetLineAngle(float angle)
    {
        line.SetLocalRotationZ(angle);
        linePole.SetLocalRotationZ(-angle);
    }

    public void SetCurLampIndex(int index)
    {
        curLampIndex = index < lamps.ChildCount ? index : 0;
        ShowOnly(lamps, curLampIndex);
    }
}
