using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>A cradle with four arrows, each of which moves it one unit, as far as a box around its 0,0 allows.</summary>
[ScriptType(ItemScriptTypeConst.MOVABLE_PLATFORM), Saves(AttributeName.FLOAT_PARAM_1, AttributeName.FLOAT_PARAM_2)]
[Needs("Model/Front/BtnLeft", "Model/Front/BtnRight", "Model/Front/BtnUp", "Model/Front/BtnDown")]
public class MovablePlatformItem : TimedLiftItem
{
    static readonly Vector2 Min = new(-1, -1), Max = new(9, 3);

    Vector2 start;

    /// <summary>Where the model is, or is going.</summary>
    public Vector2 target
    {
        get => new(archiveData.floatParam1, archiveData.floatParam2);
        private set => (archiveData.floatParam1, archiveData.floatParam2) = (value.X, value.Y);
    }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        AddArrow(Child("Front/BtnLeft"), -Vector2.UnitX);
        AddArrow(Child("Front/BtnRight"), Vector2.UnitX);
        AddArrow(Child("Front/BtnUp"), Vector2.UnitY);
        AddArrow(Child("Front/BtnDown"), -Vector2.UnitY);
        model.SetLocalXY(target);
    }

    /// <summary>The arrows are drawn before the legs of whoever rides along.</summary>
    protected override bool CoversChildren(Vector2 point) => ButtonAt(point) != null;

    void AddArrow(Node button, Vector2 way)
    {
        OnPress(button, () => button.SetBtnState(!isPlayAnim), onRelease: () => button.SetBtnState(false));
        OnTap(button, () => Go(way));
    }

    void Go(Vector2 way)
    {
        if (isPlayAnim) return;
        (start, target) = (target, Vector2.Clamp(target + way, Min, Max));
        if (target == start)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        Move(from: 0, to: 1);
        Sound(AudioConst.MOVABLE_PLATFORM);
        Sound(AudioConst.BTN_1);
    }

    protected override void ShowAt(float position) => model.SetLocalXY(Vector2.Lerp(start, target, position));

    /// <summary>Both numbers are written even when they are 0.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        json[AttributeName.FLOAT_PARAM_1] = target.X;
        json[AttributeName.FLOAT_PARAM_2] = target.Y;
    }
}
