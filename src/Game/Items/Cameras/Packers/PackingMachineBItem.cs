/*
 * Turns an item that is put on it into a box picked from createIds. AttachItem starts a run of
 * stages, and LateTick moves it on: it waits until the item is at rest, lets four timed stages
 * pass with the arm and the lamps, and then calls Finish. During a run the stage isn't Static and
 * the colliders are off, so both attach methods refuse a second item. Finish undoes this before
 * PackAll makes the box.
 */
namespace Brambletown.Game;

/// <summary>
/// A packing machine that takes its time. One thing at a time is put on it; then its arm works for four seconds while one lamp after
/// the other goes on, and a box with the thing in it stands there. What is wider than <c>scriptParams</c> doesn't fit.
/// </summary>
[ScriptType(ItemScriptTypeConst.PACKING_MACHINE_B), Silent(Hook.DragSound | Hook.DragEffect)]
[Needs("Model/Platform/Point", "Model/Front/Anim", "Model/Front/Lamp")]
public class PackingMachineBItem : BaseItem
{
    public enum AnimStage { Static, Wait, A, B, C, D }

    const float StageTime = 1, SmokeHeight = 0.6f, BlinkHeight = 0.4f;

    Stages<AnimStage> stages;
    Node lampTrans = null!;
    QvAnimation anim = null!;
    /// <summary>
    /// The item that the Wait stage watches. LateTick sets it to null once it is static or
    /// destroyed, and null in Wait means that the arm may start.
    /// </summary>
    BaseItem? packItem;
    /// <summary>
    /// Zero means no limit. With 1.5, an item 1.5 wide is taken and one of 1.6 is refused.
    /// </summary>
    float limitWidth;

    public AnimStage animStatge => stages.Now;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        limitWidth = Params.Number(or: 0);
        lampTrans = Child("Front/Lamp");
        lampTrans.Active = false;
        anim = new(Child<SkeletalAnimation>("Front/Anim"));
        anim.Stop();
    }

    public override bool CanAttatchItem(BaseItem? item) =>
        childItems.Count == 0 && stages.Now == AnimStage.Static && IsToPack(item)
        && (limitWidth == 0 || item!.GetWidth() <= limitWidth) && base.CanAttatchItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (stages.Now != AnimStage.Static || !base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        packItem = childItems.FirstOrDefault(IsToPack);
        // What isn't to be packed, such as a finished box, just lies there, and the stage stays
        // Static.
        if (packItem == null) return true;
        stages.Go(AnimStage.Wait);
        SetAllCollidersEnabled(false);
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (stages.Step())
        {
            case AnimStage.Wait:
                // This comes one tick after packItem was cleared. If the item was destroyed the
                // run still goes to its end, but PackAll makes no box when nothing is left to
                // pack.
                if (packItem == null) Begin();
                else if (packItem.isDestroy || packItem.IsStatic()) packItem = null;
                break;
            // Lamps 0, 1 and 2 go on as A, B and C run out, after about 1, 2 and 3 seconds. D
            // keeps all three lit for the last second.
            case AnimStage.A when stages.Time >= StageTime:
                lampTrans.Active = true;
                GoOn(AnimStage.B, lamps: 0);
                break;
            case AnimStage.B when stages.Time >= StageTime: GoOn(AnimStage.C, lamps: 1); break;
            case AnimStage.C when stages.Time >= StageTime: GoOn(AnimStage.D, lamps: 2); break;
            case AnimStage.D when stages.Time >= StageTime: Finish(); break;
        }
    }

    /// <summary>Lights the lamps up to that one, and puts out the others.</summary>
    public void SetLampState(int value)
    {
        for (var i = 0; i < lampTrans.ChildCount; i++) lampTrans.Children[i].Active = i <= value;
    }

    /// <summary>The bang, the puff and the sparkle of a box that has just been packed.</summary>
    public virtual void ShowPackEfc(BaseItem box)
    {
        var at = box.GetPosition();
        Sound(AudioConst.EXPLODE);
        Effect(itemData.effect == "" ? EffectConst.EXPLODE_1 : itemData.effect, at, seconds: 1, SmokeHeight);
        Effect(EffectConst.BLINK_1, at, seconds: 3, BlinkHeight);
    }

    static bool IsToPack(BaseItem? item) => item is not (null or PackingBoxItem) && !item.IsScriptType(ItemScriptTypeConst.DRONE);

    void Begin()
    {
        stages.Go(AnimStage.A);
        Run(true);
        anim.Play("action");
    }

    void GoOn(AnimStage stage, int lamps)
    {
        stages.Go(stage);
        SetLampState(lamps);
    }

    void Finish()
    {
        // Static has to come before PackAll, because AttachItem refuses in any other stage and the
        // box is still to be put on.
        stages.Go(AnimStage.Static);
        lampTrans.Active = false;
        SetAllCollidersEnabled(true);
        Run(false);
        PackAll();
    }

    void PackAll()
    {
        // The items are copied first, so that packing them can't disturb a walk through
        // childItems.
        BaseItem[] items = [.. childItems.Where(static item => item.CanPack())];
        if (items.Length == 0 || itemData.createIds is not { Length: > 0 } ids) return;
        var position = GetPlacePoint().Position;
        // The box is made before anything goes into it: if there is none, the items stay on the
        // machine as they are.
        if (Scene.Instance.CreateItem(Chance.Pick(ids), position.X, position.Y) is not { } box) return;
        foreach (var item in items) item.PackInto(box);
        AttachProduct(box);
        depthSystem.SortBaseNode();
        ShowPackEfc(box);
    }

    void Run(bool on)
    {
        RunDragEffect(on, z: 0);
        Hum(itemData.dragSound, on);
    }
}
