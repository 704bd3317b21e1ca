using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>What hangs on a cableway. Its 0,0 is on the cable, and it swings around that.</summary>
public abstract class CableChairItem : TrackSeatItem
{
    protected override bool RidersReact => false;

    /// <summary>It passes before the wheels on the near side and behind them on the far one, however high they are.</summary>
    protected override void NoteSide(DepthType side) => SetArchiveDataPosition(GetLocalPosition().X, side == DepthType.Ahead ? -100 : 100);

    /// <summary>Called in every frame in which its cableway runs, after it was moved.</summary>
    public virtual void OnTravel() { }

    /// <summary>For those whose records have the progress as a number, also when it is 0.</summary>
    protected void PackTimerAsNumber(JsonObject json) => json[AttributeName.FLOAT_PARAM_1] = timer;
}

/// <summary>A chair of the long lift, which rolls on the cable. <c>scriptParams</c> is its first progress.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_B_CHAIR), Needs("Model/Wheel")]
public class CableCarBChairItem : CableChairItem
{
    const float WheelSpeed = 180;

    Tyres wheel = null!;

    /// <summary>Clockwise on the way down, which leads to the right.</summary>
    int wheelDir => index is >= 5 and <= 9 ? -1 : 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheel = new Tyres([Child("Wheel")]);
    }

    public override void OnTravel() => wheel.Roll(WheelSpeed * wheelDir);

    /// <summary>It passes behind the cabin, and seats come first in a drop: it mustn't snatch somebody who is put in there.</summary>
    public override bool CanSit(BaseItem item) => base.CanSit(item) && !IsOverOpenCabin(item);

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackTimerAsNumber(json);
    }

    static bool IsOverOpenCabin(BaseItem item) =>
        Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.CABLE_CAR) is CableCarItem { coll: { } box } cabin
        && !cabin.IsClose() && box.Contains(item.GetPosition().XY);
}

/// <summary>A chair of the short lift, in which a child sits higher, to see over the rim. <c>scriptParams</c> is its first progress.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_C_CHAIR)]
public class CableCarCChairItem : CableChairItem
{
    const float ChildLift = 0.266f;

    Node? sitPoint;
    float downY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        sitPoint = model?.Find("SitPoint");
        downY = sitPoint?.LocalPosition.Y ?? 0;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (attachType == AttachType.Sit && item?.IsScriptType(ItemScriptTypeConst.CHARACTER) == true)
            sitPoint.SetLocalY(item.IsChild() ? downY + ChildLift : downY);
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
    }
}

/// <summary>A seat of the shuttle, such as a pail.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_D_CHAIR)]
public class CableCarDChairItem : CableChairItem
{
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackTimerAsNumber(json);
    }
}
