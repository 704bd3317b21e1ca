namespace Brambletown.Game;

/// <summary>A chest expander: in the hands its handles part as far as the holder's hands do, and its cord stretches.</summary>
[ScriptType(ItemScriptTypeConst.WALL_PULLEY), Needs("Model/LeftHandle", "Model/RightHandle", "Model/Line")]
public class WallPulleyItem : BaseItem
{
    protected override void OnParentChange(bool updatePosition)
    {
        var holder = IsHeld ? parentItem : null;
        var (handleX, cordScale, width) = holder == null ? (0.532f, 1, 1.476f) : holder.IsChild() ? (0.46f, 0.95f, 1.3f) : (0.71f, 1.6f, 1.82f);
        Child("LeftHandle").SetLocalX(-handleX);
        Child("RightHandle").SetLocalX(handleX);
        Child("Line").SetLocalScaleX(cordScale);
        if (coll != null) SetModelCollSize(width, coll.Size.Y);
    }
}
