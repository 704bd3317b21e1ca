/*
 * Runs a cast as a chain of one-second stages: StartFishing leaves None, and LateTick goes through
 * Down, StayDown, Create and Up back to None. The height is interpolated in Down and Up alone. The
 * catch is made as StayDown ends, so it already hangs there during Create and the rise. ResetState
 * notes the resting height that PackData writes.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>The bait of a fixed rod. A tap sinks it, and it comes up with one of its <c>createIds</c> hanging from its "Point".</summary>
public class FishingBaitItem : BaseItem
{
    /// <summary>
    /// The order counts: LateTick goes on with stage + 1, and Up alone leads back to None.
    /// </summary>
    public enum Anim { None, Down, StayDown, Create, Up }

    const float WATER_HEIGHT = 1.1f, MIN_Y = 0.8f, MAX_Y = 1.6f;
    const float StageTime = 1, SplashTime = 0.6f;

    Stages<Anim> cast;
    bool isPlaySound;

    /// <summary>Its resting height, which is what is saved.</summary>
    float? originalY;

    public override void ResetState()
    {
        base.ResetState();
        originalY = GetPosition().Y;
        (inWater, waterHeight) = (true, WATER_HEIGHT);
        UpdateMaterialWaterData(onlyUpdateMeshRender: false);
        AddWaterLine(isForce: false);
    }

    public override void AddWaterLine(bool isForce)
    {
        // Keeps a repeated ResetState from spawning a second wave while there is one.
        if (waterLine != null) return;
        waterLine = GamePoolManager.Instance.Spawn(EffectConst.WATER_WAVE);
        waterLine.SetXYZ(GetPosition().X, waterHeight, 0);
        waterLine.SetLocalScale(1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        StartFishing();
    }

    /// <summary>Not while a catch still hangs on it.</summary>
    public void StartFishing()
    {
        if (cast.Now != Anim.None || childItems.Count > 0) return;
        isPlaySound = false;
        if (IsBelowLimit) cast.Go(Anim.Down);
        else Sound(AudioConst.ERROR);
    }

    public override void LateTick()
    {
        base.LateTick();
        var stage = cast.Step();
        if (stage == Anim.None) return;
        if (stage == Anim.Down) SetPositionY(float.Lerp(MAX_Y, MIN_Y, cast.Progress(StageTime)));
        if (stage == Anim.Up) SetPositionY(float.Lerp(MIN_Y, MAX_Y, cast.Progress(StageTime)));
        // The flag is cleared once per cast, so the splash comes 0.6 s into Down and isn't
        // repeated in the later stages.
        if (!isPlaySound && cast.Time > SplashTime)
        {
            isPlaySound = true;
            Sound(AudioConst.FISHING_ROD_1);
        }
        if (cast.Time < StageTime) return;
        if (stage == Anim.StayDown) Catch();
        cast.Go(stage == Anim.Up ? Anim.None : stage + 1);
    }

    void Catch()
    {
        // If nothing could be made, the cast still runs on through Create and Up, with an empty
        // bait.
        if (Make(GetPosition().XY) is not { } caught) return;
        AttachItem(caught, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        caught.ShowChange(blinkHeight: 0.2f);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        // Saved in the middle of a cast, this writes the resting height over the one the animation
        // has reached.
        if (originalY is { } y) json[AttributeName.Y] = y;
    }
}
