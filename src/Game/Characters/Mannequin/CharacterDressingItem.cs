using System.Text.Json.Nodes;
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>
/// A mannequin: it is dressed as a grown-up is, and never refuses. Once none of its first clothes that came off it is left, it wears them
/// again where it is bare, when its place is opened the next time.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHARACTER_DRESSING), Preloads(PartsOfPeople = true, ByRecord = nameof(GarmentsOf))]
[ReadsBack(AttributeName.TOPS_ID, AttributeName.TOPS_ICON_ID, AttributeName.PANTS_ID, AttributeName.SHOES_ID)]
public class CharacterDressingItem : BaseItem, IWearer
{
    public CharacterDressingBody? body;
    public CharacterDressingHand? leftHand, rightHand;
    public CharacterDressingLeg? leftLeg, rightLeg;

    /// <inheritdoc/>
    public float sitY => CharacterItem.ADULT_SIT_Y;

    WearerParts IWearer.Parts => new(BundleManager.ADULT_RES_PREFIX, body, leftHand, rightHand, leftLeg, rightLeg);

    public static IEnumerable<string> GarmentsOf(ItemArchiveData data) => Wardrobe.GetGarments(data).Select(garment => garment.id);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        InitCharacter();
    }

    public virtual void InitCharacter()
    {
        const CharacterItem.Type adult = CharacterItem.Type.Adult;
        body = new(CharacterComponent.GetNode(this, "Body"), adult);
        leftHand = new(CharacterComponent.GetNode(this, "Body/LeftHand"), CharacterDressingHand.Dir.Left, adult, GetRank("lz"));
        rightHand = new(CharacterComponent.GetNode(this, "Body/RightHand"), CharacterDressingHand.Dir.Right, adult, GetRank("rz"));
        leftLeg = new(CharacterComponent.GetNode(this, "Body/LeftLeg"), CharacterDressingLeg.Dir.Left, adult);
        rightLeg = new(CharacterComponent.GetNode(this, "Body/RightLeg"), CharacterDressingLeg.Dir.Right, adult);
        // Garments look for these; the body itself takes nothing.
        AddSlot(body.transform, Slot.Body);
        AddSlot(leftLeg.lowerLeg, Slot.LeftLeg);
        AddSlot(rightLeg.lowerLeg, Slot.RightLeg);
        var (saved, row) = (archiveData, itemData);
        // Else each visit would bring another pair of trousers.
        var areLost = saved.createIndexs.Count == 0;
        this.InitClothes(Or(saved.topsId, row.topsId), Or(saved.topsIconId, row.topsIconId), Or(saved.pantsId, row.pantsId), Or(saved.shoesId, row.shoesId));

        int Or(int worn, int own) => worn < 1 && areLost ? own : worn;
    }

    /// <summary>One of its first clothes has come off. It is counted, but is no product: there is only one, and no bin takes it.</summary>
    public void Remember(Garment? garment)
    {
        if (garment == null) return;
        AddCreateItem(garment);
        garment.archiveData.createParentIndex = "";
    }

    /// <summary>Some stand with a forearm before the body, others with one behind it.</summary>
    int GetRank(string parameter) => GetParamsValue(parameter) is { } rank ? JsonUtil.ParseInt(rank) : -1;

    void AddSlot(Node? node, Slot kind)
    {
        if (node != null) ItemComponentTrigger.AddTo(node, this, kind, onAttach: OnComponentAttachItemTrigger);
    }

    public override bool CanPutLeg(BaseItem item) => true;

    /// <summary>What is put on a leg hangs there.</summary>
    public Node? OnComponentAttachItemTrigger(BaseItem item, ItemComponentTrigger trigger)
    {
        var (attachType, place) = trigger.type switch
        {
            Slot.LeftLeg => (AttachType.PutLeftLeg, leftLeg?.lowerLeg),
            Slot.RightLeg => (AttachType.PutRightLeg, rightLeg?.lowerLeg),
            _ => (AttachType.None, null),
        };
        return place != null && AttachItem(item, DepthType.Front, attachType, updatePosition: false, attachTypeIndex: -1) ? place : null;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        var place = attachType switch
        {
            AttachType.Wear => body?.transform,
            AttachType.PutLeftLeg => leftLeg?.lowerLeg,
            AttachType.PutRightLeg => rightLeg?.lowerLeg,
            _ => null,
        };
        if (place == null) return true;
        item!.SetParent(place);
        if (updatePosition) item.SetLocalPosition(item.itemData.putLegX, item.itemData.putLegY);
        return true;
    }

    public bool ChangeTops(ClothingItem? tops)
    {
        Wardrobe.ChangeTops(this, tops);
        return true;
    }

    public bool ChangePants(ClothingItem? pants)
    {
        Wardrobe.ChangePants(this, pants);
        return true;
    }

    public bool ChangeShoes(ShoesItem? shoes)
    {
        Wardrobe.ChangeShoes(this, shoes);
        return true;
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.TOPS_ID, this.GetTopsId());
        PackArchiveData(json, AttributeName.TOPS_ICON_ID, this.GetTopsIconId());
        PackArchiveData(json, AttributeName.PANTS_ID, this.GetPantsId());
        PackArchiveData(json, AttributeName.SHOES_ID, this.GetShoesId());
    }
}
