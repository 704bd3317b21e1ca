/*
 * Runs one baking round as a chain of stages, which a tap starts and LateTick carries on. The pour
 * and the baking end by the clock, the two cover movements when their flip-book stops playing.
 * Each method that ends a stage also enters the next one and sets up its look and sound, so a
 * round goes from A to D and back to Static.
 */
namespace Brambletown.Game;

/// <summary>
/// A biscuit oven. A tap squirts dough in, the cover comes down, it bakes for four seconds, and the cover opens on one of its
/// <c>createIds</c>. That has to be taken out before the next.
/// </summary>
[ScriptType(ItemScriptTypeConst.COOKIE_MACHINE_A), Silent(Hook.DragEffect)]
[Needs("Model/Fluid", "Model/Cover", "Model/Light", "Model/Front", "Model/CreatePoint")]
public class CookieMachineAItem : BaseItem
{
    /// <summary>A pours the dough, B shuts the cover, C bakes, D opens the cover.</summary>
    public enum AnimStage { Static, A, B, C, D }

    const string CoverSound = "sound_cabinet_3_close";
    const float PourTime = 0.5f, BakeTime = 4, SteamsOnFor = 1;

    FrameAnimation fluidAnim = null!, coverAnim = null!;
    Node lightTrans = null!;
    Stages<AnimStage> work;
    /// <summary>
    /// Counts apart from the stages: Open starts it, and LateTick turns the steam off when it ends,
    /// whatever the stage is by then.
    /// </summary>
    Countdown waitStopEfcTimer;

    public AnimStage animStage => work.Now;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = Child("Light");
        fluidAnim = Child<FrameAnimation>("Fluid");
        coverAnim = Child<FrameAnimation>("Cover");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A biscuit left inside is a child item, so it blocks the next round even when the stage
        // is Static again.
        if (animStage != AnimStage.Static || childItems.Count > 0 || !CanCreateItem())
        {
            Sound(AudioConst.ERROR);
            return;
        }
        work.Go(AnimStage.A);
        PutCoverBehindFluid();
        fluidAnim.GotoFirstFrame();
        fluidAnim.Play(isLoop: false);
        fluidAnim.Node.Active = lightTrans.Active = true;
        Sound(AudioConst.BTN_1);
        Sound(AudioConst.COOKIE_MACHINE_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (work.Step())
        {
            case AnimStage.A when work.Time >= PourTime: Shut(); break;
            case AnimStage.B when !coverAnim.isPlaying: Bake(); break;
            case AnimStage.C when work.Time >= BakeTime: Open(); break;
            case AnimStage.D when !coverAnim.isPlaying: Finish(); break;
        }
        if (waitStopEfcTimer.Ends()) RunDragEffect(on: false);
    }

    void Shut()
    {
        work.Go(AnimStage.B);
        // From here the cover lies before the dough it was behind. Finish puts it back.
        coverAnim.Node.SetParent(Child("Front"));
        coverAnim.Node.SetLocalZ(-ZAxisConst.ITEM_FRONT_GAP);
        coverAnim.Play(isLoop: false);
        Sound(CoverSound);
    }

    void Bake()
    {
        work.Go(AnimStage.C);
        RunDragEffect(on: true);
        Sizzle(true);
    }

    void Open()
    {
        // If nothing is made, the stage still moves on, so the cover opens on an empty oven and
        // the round can end.
        if (Make() is { } cookie)
        {
            AttachItem(cookie, DepthType.Front, AttachType.Place, updatePosition: true, attachTypeIndex: -1);
            depthSystem.SortBaseNode();
            // Keeps the biscuit from being touched until Finish, when the cover has stopped
            // moving.
            SetChildsColliderEnabled(false);
        }
        work.Go(AnimStage.D);
        coverAnim.PlayReversed();
        fluidAnim.Node.Active = lightTrans.Active = false;
        waitStopEfcTimer.Start(SteamsOnFor);
        Sound(CoverSound);
        Sizzle(false);
    }

    void Finish()
    {
        work.Go(AnimStage.Static);
        PutCoverBehindFluid();
        SetChildsColliderEnabled(true);
    }

    /// <summary>
    /// The parent is set first because the depth is local to it: under the model, where the fluid
    /// hangs too, a greater z lies further back.
    /// </summary>
    void PutCoverBehindFluid()
    {
        coverAnim.Node.SetParent(model);
        coverAnim.Node.SetLocalZ(fluidAnim.Node.LocalPosition.Z + ZAxisConst.ITEM_INSIDE_GAP);
    }
}
