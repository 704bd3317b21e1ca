/*
 * Shows a pair of shoes side by side or posed on a rack, and lets them be put on when they touch a
 * leg. Init keeps the drawn position and touch box, from which SetState restores the normal look.
 * A change of parent leads through CheckState and UpdateLook to SetState, while CheckColls hands
 * the pair to its wearer.
 */
namespace Brambletown.Game;

/// <summary>A pair of shoes. On a shoe rack they stand on their toes, turned to each other.</summary>
[ScriptType(ItemScriptTypeConst.SHOES)]
public class ShoesItem : Garment
{
    public enum State { Normal, HangerStateA }

    public State state;

    Node? body, right;
    Vector3 originalRightPos;
    Vector2 originalCollSize, originalCollOffset;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (body, right) = (model?.Find("Body"), model?.Find("Body/Right"));
        if (right != null) originalRightPos = right.LocalPosition;
        if (coll != null) (originalCollSize, originalCollOffset) = (coll.Size, coll.Offset);
        // Without a row the model keeps the sprites it was drawn with.
        if (SceneModel.Instance.GetShoesData(itemData.shoesId) is { } row)
        {
            CharacterComponent.ChangeClothing(body?.Find("Left/Sprite")?.GetComponent<SpriteRenderer>(), row.leftSprite, row.leftX, row.leftY);
            CharacterComponent.ChangeClothing(right?.Find("Sprite")?.GetComponent<SpriteRenderer>(), row.rightSprite, row.rightX, row.rightY);
        }
        if (GameConst.SHINE_SHOES.Contains(itemData.shoesId)) SetRendersShader(ShaderConst.UNLIT);
    }

    private protected override void UpdateLook() =>
        SetState(parentItem?.IsType(ItemTypeConst.SHOES_HANGER_A) == true ? State.HangerStateA : State.Normal);

    public void SetState(State val)
    {
        // The state begins as Normal, so shoes that never stood on a rack are not touched here.
        if (val == state) return;
        state = val;
        var hangs = val == State.HangerStateA;
        body.SetLocalRotationZ(hangs ? 15 : 0);
        right.SetLocalScaleX(hangs ? -1 : 1);
        // The smaller depth brings the mirrored right shoe a little before the body node.
        right.SetLocalPosition(hangs ? new(0.09f, -0.084f, -ZAxisConst.ITEM_INSIDE_GAP) : originalRightPos);
        SetModelCollSize(hangs ? new(0.5212f, 0.4607f) : originalCollSize);
        SetModelCollOffset(hangs ? new(0.06f, 0.2f) : originalCollOffset);
    }

    /// <summary>They go on from the knees down. Unlike clothes, shoes can be put on somebody in the drawer.</summary>
    public override void CheckColls()
    {
        // Either leg takes the whole pair. If the owner of one refuses, the next is tried, and
        // only when nobody takes them do the base rules apply.
        foreach (var leg in FindSlots(static slot => slot is ItemComponentTrigger.Type.LeftLeg or ItemComponentTrigger.Type.RightLeg))
            if (Dress(leg.item)) return;
        base.CheckColls();
    }

    bool Dress(BaseItem wearer) => wearer switch
    {
        CharacterItem person => person.ChangeShoes(this, needUpdateOperateTime: true),
        CharacterDressingItem mannequin => mannequin.ChangeShoes(this),
        _ => false,
    };

    protected override void OnParentChange(bool updatePosition) => CheckState();
}
