/*
 * Shows a child's outfit folded or on a body, both from the one number topsId. Init sets the
 * folded picture and finds the legs, InitBody dresses torso, hands and legs and skips limbs that
 * aren't there, and SetState hides the legs while the outfit hangs.
 */
namespace Brambletown.Game;

/// <summary>A child's outfit. Its legs are seen under the finger, but not on a hanger.</summary>
[ScriptType(ItemScriptTypeConst.CHILD_CLOTHING), NotReadBack(AttributeName.TOPS_ICON_ID)]
public class ChildClothingItem : FoldableGarment
{
    Node? leftLeg, rightLeg;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        InitFold("Icon", BundleManager.Instance.GetChildClothingFoldSprite($"{itemData.topsId}"));
        (leftLeg, rightLeg) = (body?.Find("LeftLeg"), body?.Find("RightLeg"));
    }

    private protected override void InitBody(Node body)
    {
        const CharacterItem.Type child = CharacterItem.Type.Child;
        const string prefix = BundleManager.CHILD_RES_PREFIX;
        new CharacterDressingBody(body, child).SetTops(itemData.topsId, prefix);
        if (body.Find("LeftHand") is { } leftHand) new CharacterDressingHand(leftHand, CharacterDressingHand.Dir.Left, child).SetClothing(itemData.topsId, prefix);
        if (body.Find("RightHand") is { } rightHand) new CharacterDressingHand(rightHand, CharacterDressingHand.Dir.Right, child).SetClothing(itemData.topsId, prefix);
        // The legs come from the fields that Init fills at its end, not from the body given here,
        // so they are dressed only if InitBody runs after that.
        if (leftLeg != null) new CharacterDressingLeg(leftLeg, CharacterDressingLeg.Dir.Left, child).SetClothing(itemData.topsId, prefix);
        if (rightLeg != null) new CharacterDressingLeg(rightLeg, CharacterDressingLeg.Dir.Right, child).SetClothing(itemData.topsId, prefix);
    }

    public override void SetState(State val)
    {
        base.SetState(val);
        leftLeg.SetObjectActive(!IsHanging);
        rightLeg.SetObjectActive(!IsHanging);
    }

    /// <summary>
    /// 0.215 is half of 0.43, so the box of a folded outfit stands on the node; the unfolded one
    /// reaches from 0.05 to 0.65.
    /// </summary>
    private protected override (Vector2 Offset, Vector2 Size)? GetBox(State val) =>
        val == State.Unfold ? (new(0, 0.35f), new(0.69f, 0.6f)) : (new(0, 0.215f), new(0.69f, 0.43f));

    private protected override bool Dress(BaseItem wearer) => (wearer as CharacterItem)?.ChangeChildTops(this, needUpdateOperateTime: true) == true;
}
