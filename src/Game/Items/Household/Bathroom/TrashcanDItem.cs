namespace Brambletown.Game;

/// <summary>A bin with two mouths: a thing jumps into the nearer one.</summary>
[ScriptType(ItemScriptTypeConst.TRASHCAN_D), Needs("Model/DestroyPoint0", "Model/DestroyPoint1")]
public class TrashcanDItem : TrashcanItem
{
    /// <summary>So far below a mouth a thing may be let go.</summary>
    const float MouthMargin = 0.3f;

    Node? chosenMouth;

    public override bool CanDestroyItem(BaseItem item, int collType)
    {
        var (at, first, second) = (item.GetPosition().XY, Child("DestroyPoint0"), Child("DestroyPoint1"));
        chosenMouth = Vector2.Distance(at, first.Position.XY) < Vector2.Distance(at, second.Position.XY) ? first : second;
        return at.Y >= chosenMouth.Position.Y - MouthMargin;
    }

    public override Node GetDestroyPoint() => chosenMouth ?? base.GetDestroyPoint();
}
