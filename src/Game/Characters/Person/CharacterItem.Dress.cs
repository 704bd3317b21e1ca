namespace Brambletown.Game;

// Clothes are drawn on the parts of the body by their numbers; the garment itself hangs there, hidden.
public partial class CharacterItem : IWearer
{
    WearerParts IWearer.Parts => new(resPrefix, body, leftHand, rightHand, leftLeg, rightLeg);

    /// <summary>Puts on a top, or takes it off if there is none. Only grown-ups do; false for all others.</summary>
    public bool ChangeTops(ClothingItem? tops, bool needUpdateOperateTime) =>
        type == Type.Adult && Change(() => Wardrobe.ChangeTops(this, tops), needUpdateOperateTime);

    /// <inheritdoc cref="ChangeTops"/>
    public bool ChangePants(ClothingItem? pants, bool needUpdateOperateTime) =>
        type == Type.Adult && Change(() => Wardrobe.ChangePants(this, pants), needUpdateOperateTime);

    /// <inheritdoc cref="ChangeTops"/>
    public bool ChangeShoes(ShoesItem? shoes, bool needUpdateOperateTime) =>
        type == Type.Adult && Change(() => Wardrobe.ChangeShoes(this, shoes), needUpdateOperateTime);

    /// <summary>The same for children, who wear one outfit.</summary>
    public bool ChangeChildTops(ChildClothingItem? tops, bool needUpdateOperateTime) =>
        type == Type.Child && Change(() => Wardrobe.ChangeChildTops(this, tops), needUpdateOperateTime);

    bool Change(Action dress, bool needUpdateOperateTime)
    {
        dress();
        if (needUpdateOperateTime) UpdateOperateTime();
        return true;
    }

    /// <summary>Trousers and what is worn on a leg hide parts of it.</summary>
    public void UpdateLegVisible()
    {
        if (type != Type.Adult) return;
        Update(leftLeg, AttachType.PutLeftLeg, coversLowerLeg: false);
        Update(rightLeg, AttachType.PutRightLeg, GameConst.HIDE_RIGHT_LEG_PANTS.Contains(rightLeg?.clothingId ?? 0));

        void Update(Leg? leg, AttachType worn, bool coversLowerLeg)
        {
            if (leg == null) return;
            var coversLeg = GameConst.HIDE_LEG_PANTS.Contains(leg.clothingId);
            leg.HideLeg(coversLeg);
            if (!coversLeg && coversLowerLeg) leg.HideLowerLeg(true, needHideAttachPoint: true);
            else if (!coversLeg)
            {
                leg.SetLowerLegClothingVisible(!HasChild(worn, worn, static row => row.hidePants));
                leg.SetLowerLegVisible(!HasChild(worn, worn, static row => row.hideLowerLeg));
                leg.SetShoesVisible(!HasChild(worn, worn, static row => row.hideShoes));
            }
            leg.IsShoesFront(GameConst.SHOES_FRONT_PANTS.Contains(leg.clothingId));
        }
    }
}
