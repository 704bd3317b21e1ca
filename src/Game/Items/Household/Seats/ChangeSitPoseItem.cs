namespace Brambletown.Game;

/// <summary>A seat to lounge on. With the parameter "1" people lie far back in it, with "2" they lean a little.</summary>
[ScriptType(ItemScriptTypeConst.CHANGE_SIT_POSE)]
public class ChangeSitPoseItem : BaseItem
{
    public override CharacterAnimator.AnimName GetSitAnimName() => itemData.scriptParams switch
    {
        "1" => CharacterAnimator.AnimName.SitRightA,
        "2" => CharacterAnimator.AnimName.SitLeftA,
        _ => base.GetSitAnimName(),
    };

    public override int? GetSitAngle() => itemData.scriptParams switch { "1" => -40, "2" => -16, _ => 0 };
}
