namespace Brambletown.Game;

/// <summary>
/// One row of the item table: what a kind of thing looks like and how it behaves. All things made from a row share it, so
/// nothing writes to it after loading, except for <see cref="composeData"/>.
/// </summary>
public sealed partial class ItemData
{
    // What it is
    /// <summary>What everything calls it by: the name of its file, or of its entry in one.</summary>
    public string id = "";

    /// <summary>Its drawing. Left out, the one that is named like the row. "@" or "#" begin a set of sprites.</summary>
    public string model = "";

    /// <summary>What it is to those who ask, by its name in <see cref="ItemTypeConst"/>: a pill is swallowed, a towel fits a towel rail.</summary>
    public byte type;

    /// <summary>Its behaviour, by its name in <see cref="ItemScriptTypeConst"/>.</summary>
    public ushort scriptType;

    /// <summary>What its behaviour wants to know, mostly cut at commas. The behaviour says what.</summary>
    public string scriptParams = "";

    /// <summary>More of that by names, which the behaviour knows.</summary>
    public string[]? parmsKey;

    /// <summary>The values of these names, in their order.</summary>
    public string[]? parmsVal;

    /// <summary>The state that a new one begins in. The behaviour says what its numbers mean.</summary>
    public short state;

    /// <summary>What it makes together with other things, once its model has been asked for.</summary>
    public List<ComposeData>? composeData;

    // Its look
    /// <summary>How many times as large as it is drawn. No row can say it.</summary>
    public readonly float scale = 1;

    /// <summary>1 as drawn, -1 mirrored.</summary>
    public short dirX = 1;

    /// <summary>A tint, such as that of a paint, a light or an effect. The behaviour says of what.</summary>
    public Color color = Color.White;

    // Built from sprites, without a drawing of its own
    /// <summary>The sprite that it shows.</summary>
    public string spriteName = "";

    /// <summary>What is added to it: the number of a variant of <c>VariantBuilder</c> with its numbers, or 666 with a description.</summary>
    public string spriteParams = "";

    /// <summary>Its collider has a size of its own, and not that of the sprite.</summary>
    public bool spriteSizeExist;

    /// <summary>The width of that collider, in units.</summary>
    public float spriteSizeX;

    /// <summary>The height of that collider, in units.</summary>
    public float spriteSizeY;

    /// <summary>Its picture has a place of its own, and doesn't stand on 0,0.</summary>
    public bool spriteModelOffsetExist;

    /// <summary>How far the picture's middle is to the right of 0,0, in units.</summary>
    public float spriteModelOffsetX;

    /// <summary>How far it is above 0,0, in units.</summary>
    public float spriteModelOffsetY;

    /// <summary>Its collider has a place of its own, and isn't worked out from the picture's.</summary>
    public bool resetSpriteOffset;

    /// <summary>How far the collider's middle is to the right of the picture's, in units.</summary>
    public float spriteOffsetX;

    /// <summary>How far it is above the picture's, in units.</summary>
    public float spriteOffsetY;

    // Touched and dragged
    /// <summary>Fingers find it, though it can't be dragged.</summary>
    public bool canTouch;

    /// <summary>It can be carried about.</summary>
    public bool canDrag;

    /// <summary>It can be thrown away. What was made in play can be in any case.</summary>
    public bool canDestroy;

    /// <summary>A copier takes it.</summary>
    public bool canCopy;

    /// <summary>In a fast drag it turns to where it goes.</summary>
    public bool canFlip;

    /// <summary>Heat browns it, or what lies on it.</summary>
    public bool canBurn;

    /// <summary>The view stays where it is while a finger that began here moves. Only for what can't be dragged.</summary>
    public bool lockCamera;

    /// <summary>Its picture stands straight at once when it is lifted.</summary>
    public bool dragResetAngle;

    /// <summary>How far to the right of the finger its 0,0 is while it is dragged, in units.</summary>
    public float dragX;

    /// <summary>How far above the finger it is, in units.</summary>
    public float dragY;

    /// <summary>How it is tilted while it is dragged, in degrees.</summary>
    public short dragAngle;

    /// <summary>0: it comes to the finger. 1: the finger holds it where it was taken. 2: so only to the side, and its height is the finger's.</summary>
    public short dragType;

    // Heard and shown
    /// <summary>The effect at its "DragEfc" while it is dragged. Some behaviours show it at other times.</summary>
    public string dragEfc = "";

    /// <summary>The effect that its behaviour shows.</summary>
    public string effect = "";

    /// <summary>One of these sounds goes on while it is dragged. Some behaviours take them for their own.</summary>
    public string[]? dragSound;

    /// <summary>One of these sounds is heard at each press, also one that becomes a drag.</summary>
    public string[]? clickSound;

    /// <summary>One of these sounds is heard at a tap.</summary>
    public string[]? quicklyClickSound;

    // Standing on something
    /// <summary>The kind of thing that it is to whatever takes things, by its name in <see cref="PlaceTypeConst"/>.</summary>
    public byte placeType;

    /// <summary>When a thing is let go over several others, this one and what stands on it come first.</summary>
    public bool collForceFront;

    /// <summary>A new one stands upright, whatever the angles say, until it is dragged.</summary>
    public bool forceStand;

    /// <summary>It turns around together with what it stands on. Others go on facing the same way.</summary>
    public bool selfKeepDir;

    /// <summary>It stays in its place: nobody takes it into the drawer, and no vehicle along.</summary>
    public bool dontPutOtherScene;

    /// <summary>How it is turned at rest, in degrees.</summary>
    public short normalAngle;

    /// <summary>On what takes these kinds of things, by their names in <see cref="PlaceTypeConst"/>, it is turned in another way.</summary>
    public short[]? parentAngleTyes;

    /// <summary>How it is turned there, in degrees: one for each of these kinds.</summary>
    public short[]? parentAngles;

    /// <summary>The ways of being attached, by their names in <see cref="BaseItem.AttachType"/>, for which it has a place and an angle of its own.</summary>
    public short[]? attachPosTypes;

    /// <summary>How it is turned there, in degrees: one for each of these ways.</summary>
    public short[]? attachPosAngle;

    /// <summary>How far to the right of the point it is there, in units.</summary>
    public float[]? attachPosOffsetX;

    /// <summary>How far above the point it is there, in units.</summary>
    public float[]? attachPosOffsetY;

    // Things standing on it
    /// <summary>The kinds of things that it takes, by their names in <see cref="PlaceTypeConst"/>.</summary>
    public short[]? canPlaceTypes;

    /// <summary>Where they go. 0: anywhere on its platform. At its "Point" they 1: stand, 2: hang, 3: have their middle.</summary>
    public short placeAttachType;

    /// <summary>0: it takes what touches it. 1: only what is let go over its platform, or falls onto it. 2: nothing that falls from further up.</summary>
    public short placeCheckType;

    /// <summary>Whether they are drawn before it ("Front", "Ahead") or behind it ("Behind", "Back").</summary>
    public DepthType placeSortType;

    /// <summary>Where a place is looked for from where a thing is let go. 0: below it and to both sides. 1: above it, too.</summary>
    public byte checkDirType;

    /// <summary>How many it takes; 0 is any number.</summary>
    public byte placeAmount;

    /// <summary>1: things don't bounce when they land on it.</summary>
    public byte placeAnimType;

    /// <summary>It takes only what comes from above its 0,0.</summary>
    public bool onlyAboveCanPlace;

    /// <summary>What stands on it turns around together with it.</summary>
    public bool childKeepDir;

    /// <summary>All things on it are turned by <see cref="childAngle"/>, whatever their own rows say.</summary>
    public bool clrChildAngle;

    /// <summary>That angle, in degrees.</summary>
    public short childAngle;

    /// <summary>The kinds of things, by their names in <see cref="PlaceTypeConst"/>, that it turns in a way of their own.</summary>
    public short[]? childAngleTyes;

    /// <summary>How it turns them, in degrees: one for each of these kinds.</summary>
    public short[]? childAngles;

    // People on it
    /// <summary>People sit on it.</summary>
    public bool canSit;

    /// <summary>"Point": one of them, on its "SitPoint". "Platform": several, anywhere on its platform.</summary>
    public SIT_TYPE sitType;

    /// <summary>How people lie on it, with the head 1: to the left, 2: to the right, 3 and 4: up, as seen from the feet. 0: not at all.</summary>
    public byte lieType;

    /// <summary>The same for babies, from 1 to 3.</summary>
    public short babyLieType;

    // Held in a hand
    /// <summary>A hand takes it.</summary>
    public bool canHold;

    /// <summary>For children the three numbers with "Child" count; otherwise they hold it as grown-ups do.</summary>
    public bool canHoldChild;

    /// <summary>A hand turns it to face as it is drawn.</summary>
    public bool holdNeedResetDir;

    /// <summary>How far to the right of the hand's point its 0,0 is, in units. The builder works out all of these from a drawing's "Grip".</summary>
    public float holdX;

    /// <summary>How far above that point it is, in units.</summary>
    public float holdY;

    /// <summary>How it is turned in the hand, in degrees.</summary>
    public short holdAngle;

    /// <summary><see cref="holdX"/> for a child's hand.</summary>
    public float holdChildX;

    /// <summary><see cref="holdY"/> for a child's hand.</summary>
    public float holdChildY;

    /// <summary><see cref="holdAngle"/> for a child's hand.</summary>
    public short holdChildAngle;

    /// <summary>The hand in which it is mirrored: "Normal" for none, "LeftFlip" or "RightFlip".</summary>
    public HOLD_FLIP holdFlip;

    /// <summary>"Upright": the arm hangs down with it, and still takes poses. "Normal": the arm is bent.</summary>
    public HOLD_TYPE holdType;

    /// <summary>How the arm is bent, and whether both hands are needed: see <see cref="HoldPose"/>.</summary>
    public HOLD_HAND_STATE holdHandState;

    // Worn
    /// <summary>It is worn on a head.</summary>
    public bool canPutHead;

    /// <summary>It is worn on a face.</summary>
    public bool canPutFace;

    /// <summary>It is worn on the body of a grown-up.</summary>
    public bool canPutBody;

    /// <summary>It is worn on the body of a child.</summary>
    public bool canPutChildBody;

    /// <summary>It is worn on an arm.</summary>
    public bool canPutHand;

    /// <summary>It is worn on the head of a pet, as is all that people wear on theirs and that leaves their hair to be seen.</summary>
    public bool canPutPetHead;

    /// <summary>It is worn on a leg.</summary>
    public bool canPutLeg;

    /// <summary>It is mirrored on a left arm.</summary>
    public bool putHandFlip;

    /// <summary>It is mirrored on a left leg.</summary>
    public bool putLegFlip;

    /// <summary>How far its 0,0 is to the right of the head's point, in units. There may be several places; it goes to the nearest.</summary>
    public float[]? putHeadX;

    /// <summary>How far above that point it is, in units, one for each place.</summary>
    public float[]? putHeadY;

    /// <summary>How it is turned there, in degrees, one for each place.</summary>
    public short[]? putHeadAngle;

    /// <summary>How far its 0,0 is to the right of the point of the head, in units.</summary>
    public float putFaceX;

    /// <summary>How far above that point it is, in units.</summary>
    public float putFaceY;

    /// <summary>How it is turned there, in degrees.</summary>
    public short putFaceAngle;

    /// <summary>How far its 0,0 is to the right of the point of a grown-up's body, in units.</summary>
    public float putBodyX;

    /// <summary>How far above that point it is, in units.</summary>
    public float putBodyY;

    /// <summary>How it is turned there, in degrees.</summary>
    public short putBodyAngle;

    /// <summary>How far its 0,0 is to the right of the point of a child's body, in units.</summary>
    public float putChildBodyX;

    /// <summary>How far above that point it is, in units.</summary>
    public float putChildBodyY;

    /// <summary>How it is turned there, in degrees.</summary>
    public short putChildBodyAngle;

    /// <summary>How far its 0,0 is to the right of the point of the arm, in units.</summary>
    public float putHandX;

    /// <summary>How far above that point it is, in units.</summary>
    public float putHandY;

    /// <summary>How it is turned there, in degrees.</summary>
    public short putHandAngle;

    /// <summary>How far its 0,0 is to the right of the point of a pet's head, in units.</summary>
    public float putPetHeadX;

    /// <summary>How far above that point it is, in units.</summary>
    public float putPetHeadY;

    /// <summary>How it is turned there, in degrees.</summary>
    public short putPetHeadAngle;

    /// <summary>How far its 0,0 is to the right of the point of the leg, in units.</summary>
    public float putLegX;

    /// <summary>How far above that point it is, in units.</summary>
    public float putLegY;

    /// <summary>How it is turned there, in degrees.</summary>
    public short putLegAngle;

    /// <summary>It hides the hair of whoever wears it on the head or the face.</summary>
    public bool hideHair;

    /// <summary>It hides the sleeve on the lower arm.</summary>
    public bool hideTops;

    /// <summary>It hides the trousers below the knee.</summary>
    public bool hidePants;

    /// <summary>It hides the leg below the knee.</summary>
    public bool hideLowerLeg;

    /// <summary>It hides the shoe.</summary>
    public bool hideShoes;

    // Eaten
    /// <summary>People and pets eat it.</summary>
    public bool canEat;

    /// <summary>A pet that eats it becomes ill.</summary>
    public bool isPoison;

    /// <summary>"UNCOMFORTABLE": whoever eats it makes a face.</summary>
    public EAT_FACE_STATE eatFaceState;

    // Made from it
    /// <summary>The ids of what it can make. They come with the place, so that they are there at once.</summary>
    public string[]? createIds;

    /// <summary>How many of its products there may be at a time.</summary>
    public byte createAmount;

    /// <summary>The ids of what it can become, also in a machine. Without them it is taken for lost then, and is back in its place at the next visit.</summary>
    public string[]? changeIds;

    /// <summary>Boxes: at a tap it packs itself into one of them.</summary>
    public string[]? selfPackIds;

    // In water
    /// <summary>0: it floats. 1: it sinks. 2: it sinks, and upright it doesn't bob.</summary>
    public byte floatType;

    /// <summary>Is stored, and nobody reads it.</summary>
    public float floatWaterHeight;

    /// <summary>The share of its height that is under water while it floats. Of shallow water: how deep it is, in units.</summary>
    public float underWaterRange = 0.4f;

    /// <summary>The share of its height by which it bobs.</summary>
    public float floatRange = 0.1f;

    /// <summary>In water it neither floats nor gets wet.</summary>
    public bool noInWater;

    // How a person looks; of a garment only the number of the garment
    /// <summary>The number of a top, in <c>content/people</c> as all of these. For children and babies it is the whole outfit.</summary>
    public short topsId;

    /// <summary>The number of trousers; 0 is none.</summary>
    public short pantsId;

    /// <summary>The number of shoes.</summary>
    public short shoesId;

    /// <summary>The number of the picture that is printed on the top; 0 is none.</summary>
    public short topsIconId;

    /// <summary>The number of the head.</summary>
    public short headId;

    /// <summary>The number of the hair; 0 is none.</summary>
    public short hairId;

    /// <summary>The number of the body.</summary>
    public short bodyId;

    /// <summary>The number of the brows.</summary>
    public short browId;

    /// <summary>The number of the eyes.</summary>
    public short eyeId;

    /// <summary>The number of the nose.</summary>
    public short noseId;

    /// <summary>The number of the mouth.</summary>
    public short mouthId;

    /// <summary>The number of a beard or freckles; 0 is none.</summary>
    public short featureId;

    /// <summary>The number of a painted face; 0 is none.</summary>
    public short tattooId;

    /// <summary>The colour of the hair.</summary>
    public Color hairColor = Color.White;

    /// <summary>The colour of the skin. Of a thing: of its water, its paint or its dough, as its behaviour says.</summary>
    public Color bodyColor = Color.White;

    /// <summary>The colour of the brows.</summary>
    public Color browColor = Color.White;

    /// <summary>The colour of the eyes.</summary>
    public Color eyeColor = Color.White;

    /// <summary>The colour of the nose.</summary>
    public Color noseColor = Color.White;

    /// <summary>The colour of the mouth.</summary>
    public Color mouthColor = Color.White;

    /// <summary>The colour of the beard or the freckles.</summary>
    public Color featureColor = Color.White;

    /// <summary>The drawer that a person lives in: the number of its place.</summary>
    public short sbId;

    // Decorating a house
    /// <summary>
    /// Makes it a decoration, which can be dragged only while the house is furnished, and says where it may be put: "GROUND", "WALL",
    /// "FLOOR" (a rug) or "WALL_FRONT".
    /// </summary>
    public DIY_TYPE diyType;

    /// <summary>As <see cref="placeSortType"/>, for decorations that are put on it.</summary>
    public DepthType placeDIYSortType;

    /// <summary>It gets a button that turns it around.</summary>
    public bool diyFlip;

    /// <summary>It belongs to the house, and can be dragged while that is furnished.</summary>
    public bool diyModelDrag;

    /// <summary>A decoration of a wall that fits side walls, too.</summary>
    public bool canPlaceSideWall;

    /// <summary>It stays between two heights while it is dragged.</summary>
    public bool hadDIYTransRange;

    /// <summary>The lower one, in units from the bottom.</summary>
    public float diyTransWorldMinY;

    /// <summary>The upper one.</summary>
    public float diyTransWorldMaxY;

    /// <summary>It is moved about on the floor, and its picture hangs high up.</summary>
    public bool hadDIYModelRange;

    /// <summary>The lowest place on the floor then, in units from the bottom.</summary>
    public float diyModelWorldMinY;

    /// <summary>The highest one.</summary>
    public float diyModelWorldMaxY;

    /// <summary>The height of the picture at the lowest place, in units from the bottom.</summary>
    public float diyModelMinY;

    /// <summary>Its height at the highest one.</summary>
    public float diyModelMaxY;

    /// <summary>The pictures that get an outline, by their paths from the item on. Left out, all but its shadow and its light.</summary>
    public string[]? diyOutline;

    /// <summary>What is hidden in the list of decorations, by paths.</summary>
    public string[]? diyHideObjs;

    /// <summary>The ropes that it hangs from, by their paths in its model.</summary>
    public string[]? diyRopeNames;

    /// <summary>How long they are, in units, in the same order.</summary>
    public float[]? diyRopeLens;

    /// <summary>Is stored, and nobody reads it.</summary>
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
