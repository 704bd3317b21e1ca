namespace Brambletown.Game;

/// <summary>
/// The drawer at the right edge of every place. People who are in no place at present stand in it, half as large, one above
/// the other.
/// </summary>
public sealed partial class StorageBox : ScrolledPanel
{
    /// <summary>How far it slides in.</summary>
    public const float OPEN_X = 2;

    /// <summary>The button rests so many seconds before it wiggles, and then again and again.</summary>
    const float FirstRest = 5;

    readonly Node floor, btnTrans, btn;
    readonly Collider floorColl;
    readonly FrameAnimation btnAnim;
    float waitTimer, animTimer;

    /// <param name="storageBox">A copy of the template.</param>
    public StorageBox(Node storageBox)
    {
        this.storageBox = storageBox;
        storageBox.Name = "StorageBox";
        storageBox.LocalPosition = new(0, 0, ZAxisConst.STORAGE_BOX_Z);
        storageBox.AddComponent<ScreenOnly>();
        floor = storageBox.Find("Floor")!;
        box = floor.Find("Anchor/Box")!;
        itemTrans = box.Find("Item")!;
        btnTrans = storageBox.Find("Btn")!;
        btn = btnTrans.Find("Open")!;
        btnAnim = btn.GetComponent<FrameAnimation>()!;
        floorColl = floor.GetComponent<Collider>()!;
        btnCC = storageBox.Find("BtnCharacterCustom")!;
        btnCCColl = btnCC.GetComponent<Collider>()!;
        btnCCSprite = btnCC.GetComponent<SpriteRenderer>()!;
        itemTrans.LocalPosition = new(0, 0, -0.1);
        itemTrans.LocalScale = new(Size, Size, 1);
        SetFloorColliderEnabled(false);
        SetFloorVisible(false);
    }

    public Node storageBox { get; }

    public bool isOpen { get; private set; }

    /// <summary>Half the width that can be seen: its place when closed.</summary>
    public float screenHalfWidth;

    /// <summary>How far it has come in, from 0 to <see cref="OPEN_X"/>.</summary>
    public float difValX;

    public static ResourceLoader NewLoader() => new("prefabs/map/storagebox", "storagebox.prefab");

    public void LatedUpdate()
    {
        if (isOpen) UpdateItemsVisible();
        else Wiggle();
        Scroll();
        FadeBtnCC();
    }

    /// <summary>Keeps it at the right edge of the view.</summary>
    public void SetPositionX(float cameraX) =>
        storageBox.LocalPosition = storageBox.LocalPosition with { X = screenHalfWidth + cameraX - difValX };

    /// <summary>All of it, with its buttons.</summary>
    public void SetVisible(bool val) => storageBox.Active = val;

    /// <summary>The drawer with everybody in it, without its button.</summary>
    public void SetFloorVisible(bool val) => floor.Active = val;

    public void SetFloorColliderEnabled(bool val) => floorColl.Enabled = val;

    /// <summary>Turns the button into the one that does the opposite; whoever presses it goes by its name.</summary>
    public void IsOpen(bool val)
    {
        btn.Name = val ? "Close" : "Open";
        if (val) btnAnim.Play(isLoop: false);
        else btnAnim.PlayReversed();
        waitTimer = animTimer = btnTrans.LocalRotation = 0;
        isOpen = val;
    }

    public void Clear() => storageBox.Destroy();

    /// <summary>Who never opens the drawer is reminded of it: the button rocks for two seconds, and rests for four.</summary>
    void Wiggle()
    {
        const float speed = 4, rest = 16, end = 24, angle = 5;
        if (waitTimer < FirstRest)
        {
            waitTimer += Clock.FrameTime;
            return;
        }
        animTimer += speed * Clock.FrameTime;
        if (animTimer > end) animTimer = btnTrans.LocalRotation = 0;
        if (animTimer > rest) btnTrans.LocalRotation = angle * MathUtil.GetCurveValue(animTimer);
    }
}
