namespace Brambletown.Game;

/// <summary>
/// One row of the item table: what a kind of thing looks like and how it behaves. All things made from a row share it, so
/// nothing writes to it after loading, except for <see cref="composeData"/>.
/// </summary>
public sealed partial class ItemData
{
    public string id = "", model = "";

    // What it is
    public byte type;
    public ushort scriptType;
    public string scriptParams = "";
    public string[]? parmsKey, parmsVal;
    public short state;

    /// <summary>What it makes together with other things, once its model has been asked for.</summary>
    public List<ComposeData>? composeData;

    // Its look; a model built from sprites has no drawing of its own
    public readonly float scale = 1;
    public string spriteName = "", spriteParams = "";
    public bool spriteSizeExist, spriteModelOffsetExist, resetSpriteOffset;
    public float spriteSizeX, spriteSizeY, spriteModelOffsetX, spriteModelOffsetY, spriteOffsetX, spriteOffsetY;
    public Color color = Color.White;

    /// <summary>1 as drawn, -1 mirrored.</summary>
    public short dirX = 1;

    // Touching and dragging
    public bool canTouch, canDrag, canDestroy, canCopy, canFlip, canBurn, lockCamera, dragResetAngle;
    public float dragX, dragY;
    public short dragAngle, dragType;

    // Sounds and effects
    public string dragEfc = "", effect = "";
    public string[]? dragSound, clickSound, quicklyClickSound;

    // Standing on something
    public byte placeType;
    public bool collForceFront, forceStand, selfKeepDir, dontPutOtherScene;
    public short normalAngle;
    public short[]? parentAngleTyes, parentAngles;
    public short[]? attachPosTypes, attachPosAngle;
    public float[]? attachPosOffsetX, attachPosOffsetY;

    // Things standing on it
    public short[]? canPlaceTypes;
    public short placeAttachType, placeCheckType;
    public DepthType placeSortType;
    public byte checkDirType, placeAmount, placeAnimType;
    public bool onlyAboveCanPlace, childKeepDir, clrChildAngle;
    public short childAngle;
    public short[]? childAngleTyes, childAngles;

    // People on it: on seats and beds
    public bool canSit;
    public SIT_TYPE sitType;
    public byte lieType;
    public short babyLieType;

    // Held in a hand
    public bool canHold, canHoldChild, holdNeedResetDir;
    public float holdX, holdY, holdChildX, holdChildY;
    public short holdAngle, holdChildAngle;
    public HOLD_FLIP holdFlip;
    public HOLD_TYPE holdType;
    public HOLD_HAND_STATE holdHandState;

    // Worn, and what it hides of its wearer
    public bool canPutHead, canPutFace, canPutBody, canPutChildBody, canPutHand, canPutPetHead, canPutLeg, putHandFlip, putLegFlip;
    public float[]? putHeadX, putHeadY;
    public short[]? putHeadAngle;
    public float putFaceX, putFaceY, putBodyX, putBodyY, putChildBodyX, putChildBodyY;
    public float putHandX, putHandY, putPetHeadX, putPetHeadY, putLegX, putLegY;
    public short putFaceAngle, putBodyAngle, putChildBodyAngle, putHandAngle, putPetHeadAngle, putLegAngle;
    public bool hideHair, hideTops, hidePants, hideLowerLeg, hideShoes;

    // Eaten
    public bool canEat, isPoison;
    public EAT_FACE_STATE eatFaceState;

    // Made from it
    public string[]? createIds, changeIds, selfPackIds;
    public byte createAmount;

    // In water
    public byte floatType;
    public float floatWaterHeight, underWaterRange = 0.4f, floatRange = 0.1f;
    public bool noInWater;

    // How a person looks; of a garment only the number of the garment
    public short topsId, pantsId, shoesId, topsIconId;
    public short headId, hairId, bodyId, browId, eyeId, noseId, mouthId, featureId, tattooId;
    public Color hairColor = Color.White, bodyColor = Color.White, browColor = Color.White, eyeColor = Color.White;
    public Color noseColor = Color.White, mouthColor = Color.White, featureColor = Color.White;

    /// <summary>The drawer that a person lives in.</summary>
    public short sbId;

    // Decorating a house
    public DIY_TYPE diyType;
    public DepthType placeDIYSortType;
    public bool diyFlip, diyModelDrag, canPlaceSideWall, hadDIYTransRange, hadDIYModelRange;
    public float diyTransWorldMinY, diyTransWorldMaxY, diyModelWorldMinY, diyModelWorldMaxY, diyModelMinY, diyModelMaxY;
    public string[]? diyOutline, diyHideObjs, diyRopeNames;
    public float[]? diyRopeLens;
    public byte[]? diyStopPlaceType;

    internal ItemData Copy() => (ItemData)MemberwiseClone();

    /// <summary>The kind of a decoration, and so where it may be put.</summary>
    public enum DIY_TYPE { NULL, GROUND, WALL, FLOOR, WALL_FRONT }

    /// <summary>How a character sits: on a point or anywhere on a platform.</summary>
    public enum SIT_TYPE { Point = 1, Platform = 2 }

    /// <summary>The pose of the hand that holds it.</summary>
    public enum HOLD_HAND_STATE
    {
        Normal, Static, TwoHand1, TwoHand2, TwoHand3, PlayBall, TwoHand4, TakeState1, TakeState2, TwoHand5, TwoHand6,
        TwoHand7, TwoHand8, TwoHand9, TwoHand10, TakeState3, TakeState4,
    }

    /// <summary>The hand in which it is mirrored.</summary>
    public enum HOLD_FLIP { Normal, LeftFlip, RightFlip }

    public enum HOLD_TYPE { Normal, Upright }

    /// <summary>The face that a character makes after eating it.</summary>
    public enum EAT_FACE_STATE { UNCOMFORTABLE = 1 }
}
