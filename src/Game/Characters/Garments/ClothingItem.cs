/*
 * Lets one class serve as top or trousers: IsTops picks the fold sprite, the limbs to dress, the
 * box, the slots and the wearer's method. Init sets the fold picture, finds the child nodes and
 * only then sets the print, because SetIcon draws on those nodes. InitBody dresses the unfolded
 * body from the same style number and then lets HideParts take away single parts.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>A grown-up's top, which may have a print, or trousers.</summary>
[ScriptType(ItemScriptTypeConst.CLOTHING)]
[ReadsBack(AttributeName.TOPS_ICON_ID)]
public class ClothingItem : FoldableGarment
{
    public enum ClothingType { Tops, Pants }

    /// <summary>The inside of a garment is so far behind it.</summary>
    const double BACK_Z = 0.00003;

    Node? foldIcon, bodyIcon, back;

    public ClothingType clothingType => IsType(ItemTypeConst.TOPS) ? ClothingType.Tops : ClothingType.Pants;

    bool IsTops => clothingType == ClothingType.Tops;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        InitFold("Fold", IsTops
            ? BundleManager.Instance.GetTopsFoldSprite($"{itemData.topsId}")
            : BundleManager.Instance.GetPantsFoldSprite($"{itemData.pantsId}"));
        foldIcon = fold?.Find("Icon");
        bodyIcon = body?.Find("Tops/Icon");
        back = body?.Find(IsTops ? "Tops/Back" : "Pants/Back");
        if (IsTops) SetIcon(data.topsIconId);
        if (IsTops ? GameConst.SHINE_TOPS.Contains(itemData.topsId) : GameConst.SHINE_PANTS.Contains(itemData.pantsId)) SetRendersShader(ShaderConst.UNLIT);
    }

    public void SetIcon(int id)
    {
        // A repeated number returns before anything is drawn, so a call made before Init has found
        // the icon nodes would note the print without showing it. A number below 1 empties both
        // pictures.
        if (id == topsIconId) return;
        topsIconId = id;
        Show(bodyIcon, id < 1 ? null : BundleManager.Instance.GetTopsIcon(id));
        Show(foldIcon, id < 1 ? null : BundleManager.Instance.GetTopsFoldSprite($"tops_fold_icon_{id}"));

        static void Show(Node? icon, Sprite? sprite)
        {
            if (icon?.GetComponent<SpriteRenderer>() is { } renderer) renderer.Sprite = sprite;
        }
    }

    private protected override void InitBody(Node body)
    {
        const CharacterItem.Type adult = CharacterItem.Type.Adult;
        var torso = new CharacterDressingBody(body, adult);
        if (IsTops)
        {
            torso.SetTops(itemData.topsId, "");
            foreach (var (path, dir) in new[] { ("LeftHand", CharacterDressingHand.Dir.Left), ("RightHand", CharacterDressingHand.Dir.Right) })
                if (body.Find(path) is { } arm) new CharacterDressingHand(arm, dir, adult).SetClothing(itemData.topsId, "");
        }
        else
        {
            torso.SetPants(itemData.pantsId);
            foreach (var (path, dir) in new[] { ("LeftLeg", CharacterDressingLeg.Dir.Left), ("RightLeg", CharacterDressingLeg.Dir.Right) })
                if (body.Find(path) is { } leg) new CharacterDressingLeg(leg, dir, adult).SetClothing(itemData.pantsId, "");
        }
        // Comes after the limbs are dressed, so that its choice of parts is the last one made
        // here.
        HideParts(body);
    }

    /// <summary>Some look better on a hanger with one sleeve or leg less. The last three of five values say which parts are seen.</summary>
    void HideParts(Node body)
    {
        if (itemData.scriptParams == "") return;
        // A wrong count is logged and leaves the parts as they were dressed. For a top, values
        // that end in 1,0,1 show the left forearm, hide the right upper arm and show the right
        // forearm; the left upper arm isn't touched.
        if (itemData.scriptParams.Split(',') is not [_, _, var leftLower, var rightUpper, var rightLower])
        {
            Log.Error($"{itemData.id} 衣服配置错误！ (scriptParams must be five values)");
            return;
        }
        var (limb, upper, lower) = IsTops ? ("Hand", "UpperArm", "LowerArm") : ("Leg", "UpperLeg", "LowerLeg");
        body.Find($"Left{limb}/{upper}/{lower}/Clothing").SetObjectActive(leftLower == "1");
        // Trousers keep the right upper leg whatever the fourth value says.
        body.Find($"Right{limb}/{upper}/Clothing").SetObjectActive(rightUpper == "1" || !IsTops);
        body.Find($"Right{limb}/{upper}/{lower}/Clothing").SetObjectActive(rightLower == "1");
    }

    /// <summary>
    /// The offset is the middle of the box: an unfolded top reaches from 0.3 - 0.38 = -0.08 up to
    /// 0.68, a little below its node, while folded garments have their lower edge about on it.
    /// </summary>
    private protected override (Vector2 Offset, Vector2 Size)? GetBox(State val) => (IsTops, val) switch
    {
        (true, State.Unfold) => (new(0, 0.3f), new(0.5f, 0.76f)),
        (true, _) => (new(0, 0.21f), new(0.57f, 0.426f)),
        (_, State.Unfold) => (new(0, 0.28f), new(0.5f, 0.7f)),
        _ => (new(0, 0.19f), new(0.58f, 0.38f)),
    };

    private protected override bool IsWornAt(Slot slot) => IsTops ? slot == Slot.Body : slot is Slot.LeftLeg or Slot.RightLeg;

    /// <summary>
    /// A wearer that is neither a person nor a mannequin gets false, and nothing is put on.
    /// </summary>
    private protected override bool Dress(BaseItem wearer) => wearer switch
    {
        CharacterItem person => IsTops ? person.ChangeTops(this, needUpdateOperateTime: true) : person.ChangePants(this, needUpdateOperateTime: true),
        CharacterDressingItem mannequin => IsTops ? mannequin.ChangeTops(this) : mannequin.ChangePants(this),
        _ => false,
    };

    /// <summary>On a hanger that hangs on a mannequin's stand, its inside is seen behind the stand and all that hangs there.</summary>
    public override void UpdateBackDepth()
    {
        base.UpdateBackDepth();
        // With a stand at depth 2 and a thickness of 0.01, the inside lies at 2.01003. In other
        // cases it returns to its small local distance, which also undoes the stand's depth at the
        // next call after the garment has left it.
        if (state == State.Unfold && IsOnHanger && parentItem!.parentItem is { } stand && stand.IsType(ItemTypeConst.CLOTH_MODEL))
            back.SetZ(stand.Node.Depth + stand.depthSystem.GetBackThickness() + BACK_Z);
        else back.SetLocalZ(BACK_Z);
    }
}
