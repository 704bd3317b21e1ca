namespace Brambletown.Game;

/// <summary>
/// A slope: skis that are dropped on it run down to the right, with whoever stands on them. The row's <c>state</c> chooses the
/// <see cref="SkiProfile"/>.
/// </summary>
[ScriptType(ItemScriptTypeConst.SKI_RUN), Needs("Model/Platform")]
public class SkiRunItem : RideSurfaceItem, ISkiRun
{
    /// <summary>Skis go so far beyond the end, so that rounding to the world's x can't leave them short of it.</summary>
    const float Overrun = 0.001f;

    /// <summary>Null for bad data: nobody is started then.</summary>
    SkiProfile? profile;

    /// <summary>The distance along the run while a frame's way is worked out.</summary>
    float tempX;
    Action<float, int> advance = null!;

    public Vector2 EndOfRun => GetPosition().XY + new Vector2(profile?.End ?? 0, 0);

    protected override MoveAnimType Motion => MoveAnimType.Ski;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        profile = SkiProfile.Of(itemData.state);
        if (profile == null) LogBadData($"路线类型：{itemData.state} 配置错误 (the state should be a profile from 1 to 6)");
        advance = Advance;
    }

    /// <summary>All who were under way when the player left stand at the end. They arrive there once the place is built, one after the other.</summary>
    public override void ResetState()
    {
        base.ResetState();
        foreach (var child in childItems) child.IsWaitSki = child.IsType(ItemTypeConst.SKI) && IsArrive(child.GetPosition().X + Overrun, 0);
    }

    /// <summary>0 for a start from the top, 1 for the slower one from further down.</summary>
    public int GetSkiRunNum(Vector2 curPos) => Along(curPos.X) >= profile?.LateStart ? 1 : 0;

    public Vector2 GetSkiPoint(Vector2 curPos, float time, int skiRunNum)
    {
        if (profile == null) return curPos;
        tempX = Along(curPos.X);
        LoopCalculateUtil.LoopCalculate(time, skiRunNum, advance);
        return GetPosition().XY + new Vector2(tempX, profile.Height(tempX));
    }

    public float GetSkiAngle(Vector2 curPos) => profile?.Tilt(Along(curPos.X)) ?? 0;

    public bool IsArrive(float newX, float newY) => Along(newX) >= profile?.End;

    public float ArriveCalculateX(float newX) => newX;

    public float ArriveCalculateY(float newY) => GetPosition().Y;

    public void Arrive(BaseItem skis) => MakeRoom(skis, side: 1);

    /// <summary>What is left of a slow frame at the end of the run is spent standing.</summary>
    void Advance(float time, int skiRunNum)
    {
        if (tempX < profile!.End + Overrun) tempX += time * (skiRunNum == 0 ? profile.Speed : profile.LateSpeed)(tempX);
    }

    float Along(float x) => x - GetPosition().X;

    protected override void OnGetOn(BaseItem item, bool isRestored) => item.IsWaitSki = !isRestored && profile != null && item.IsType(ItemTypeConst.SKI);

    protected override void OnGetOff(BaseItem item)
    {
        item.IsWaitSki = false;
        item.StopSki();
    }

    protected override bool IsWaiting(BaseItem child) => child.IsWaitSki;

    protected override void SetOff(BaseItem child) => child.StartSki(GetSkiRunNum(child.GetPosition().XY), this, needRandomFaceState: true);
}
