/*
 * Squeezes a spring seat under a person and lets it rise and wobble afterwards. AttachItem and
 * ReleaseAttachItem only choose the stage; LateTick turns animTimer into a spring value and moves
 * on when the timer reaches 1.
 */
namespace Brambletown.Game;

/// <summary>A soft seat on a spring: it sinks under whoever sits down, and bobs when they get up.</summary>
[ScriptType(ItemScriptTypeConst.SPRING_CHAIR_B)]
[Needs("Model/Spring", "Model/Body", "Model/SitPoint")]
public class SpringChairBItem : SprungItem
{
    public enum AnimStage { Static, Sinking, Sunk, Rising }

    /// <summary>
    /// In stages per second: sinking takes 0.5 seconds and rising 0.2.
    /// </summary>
    const float SinkSpeed = 2, RiseSpeed = 5;

    BaseItem? targetCharacter;

    /// <summary>From 0 to 1 in each stage. Rising goes on from where the stage before had got to.</summary>
    float animTimer;

    public AnimStage animStage { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetParts(Child("SitPoint"), Child("Body"), Child("Spring"));
        (springAddScale, liftUpY) = HasNumbers(2) ? (Params.Number(0), Params.Number(1)) : (0.6f, 0.307f);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        // Other things may be put on the seat, but they don't squeeze it.
        if (!item!.IsScriptType(ItemScriptTypeConst.CHARACTER)) return true;
        (targetCharacter, animStage, animTimer) = (item, AnimStage.Sinking, 0);
        // A wobble still running would set the springs in the same ticks as the sinking.
        StopWobble();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item == targetCharacter) (targetCharacter, animStage) = (null, AnimStage.Rising);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animStage is AnimStage.Static or AnimStage.Sunk) return;
        var sinks = animStage == AnimStage.Sinking;
        animTimer = MathF.Min(animTimer + (sinks ? SinkSpeed : RiseSpeed) * Clock.FrameTime, 1);
        SetSpringVal(sinks ? -animTimer : animTimer - 1, changeSitPoint: true);
        // Sinking ends at -1 and resets the timer to 0, so Rising after Sunk begins at 0 - 1 = -1,
        // without a jump.
        if (animTimer < 1) return;
        (animStage, animTimer) = (sinks ? AnimStage.Sunk : AnimStage.Static, 0);
        // Three swings at 5 radians a second last 3 * 6.28 / 5 = 3.8 seconds.
        if (!sinks) StartWobble(0.3f, swings: 3, speed: 5);
    }
}
