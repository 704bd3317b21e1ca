/*
 * Shows a live picture through one of two lenses and takes photos through the chosen filter. Lens
 * and filter live in the saved data, so Init restores both through the same setters that the
 * buttons use. A photo is a chain: Flash brightens the mask, the end of that tween calls
 * TakePhoto, and the end of the fade allows the next one. The filter is applied to the photo only,
 * not to the picture on the "Plane".
 */
namespace Brambletown.Game;

/// <summary>
/// A camera with a lens for near and one for far, and with filters: sunny, in two colours, inside out, like a woodcut and grey. Its own
/// "FlashMask" flashes.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1)]
[Needs("Model/Camera", "Model/Plane", "Model/BtnView1/Selected", "Model/BtnView2/Selected", "Model/BtnChangeFilter")]
[Needs("Model/BtnTakePhoto/Up", "Model/BtnTakePhoto/Down", "Model/FlashMask", "Model/CreatePoint")]
public class CameraEItem : PhotoMakerItem
{
    const int textureWidth = 150, textureHeight = 136;
    const float FlashIn = 0.1f, FlashOut = 1 / 3f;

    /// <summary>Half of the height that each lens sees, and where it looks from.</summary>
    static readonly (float HalfHeight, float X, float Y)[] views = [(1, 0.03f, 2.2f), (1.8f, 0.03f, 1.6f)];

    Node[] btnViews = [];
    Node btnChangeFilter = null!;
    SpriteRenderer flashMask = null!;
    bool isFlashing;

    /// <summary>None for one that is only shown.</summary>
    public TextureCamera? myCamera { get; private set; }

    public PhotoFilter filter { get => (PhotoFilter)archiveData.state; private set => archiveData.state = (int)value; }

    /// <summary>Which lens it looks through.</summary>
    public int viewSize { get => archiveData.intParam1; private set => archiveData.intParam1 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btnViews = [Child("BtnView1"), Child("BtnView2")];
        btnChangeFilter = Child("BtnChangeFilter");
        flashMask = Child<SpriteRenderer>("FlashMask");
        flashMask.Node.Active = false;
        if (!IsOnlyShown)
        {
            myCamera = SetUpCamera(textureWidth, textureHeight, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
            ShowOnPlane(myCamera.Target);
        }
        // The camera must exist by now, since SetView leaves the lens unset without one. The saved
        // numbers are checked first, as they serve as indexes.
        SetView(CheckedIndex(viewSize, views.Length));
        SetFilter(CheckedIndex((int)filter, CountLooks(btnChangeFilter)));

        ShowsPress("BtnTakePhoto");
        // The click belongs to the press, while the actions below wait for the tap.
        foreach (var button in (Node[])[.. btnViews, btnChangeFilter, Child("BtnTakePhoto")]) OnPress(button, () => Sound(AudioConst.BTN_1));
        OnTap(btnViews[0], () => SetView(0));
        OnTap(btnViews[1], () => SetView(1));
        OnTap(btnChangeFilter, () => SetFilter((int)filter + 1));
        OnTap("BtnTakePhoto", Flash);
    }

    public override void LateTick()
    {
        base.LateTick();
        KeepCameraInFront(myCamera, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
    }

    void SetView(int val)
    {
        viewSize = val;
        for (var i = 0; i < btnViews.Length; i++) btnViews[i].Find("Selected").SetObjectActive(i == val);
        // An item that is only shown still marks the chosen button, but has no lens to set.
        if (myCamera == null) return;
        myCamera.HalfHeight = views[val].HalfHeight;
        myCamera.Node.SetLocalX(views[val].X);
        myCamera.Node.SetLocalY(views[val].Y);
    }

    void SetFilter(int val)
    {
        // One past the last look goes back to the first: with six looks, 5 + 1 gives 6, which
        // becomes 0.
        filter = (PhotoFilter)(val < CountLooks(btnChangeFilter) ? val : 0);
        ShowOnly(btnChangeFilter, (int)filter);
    }

    void Flash()
    {
        // Taps during a flash are dropped, so two tweens never work on the mask at once. TakePhoto
        // relies on the null check here.
        if (isFlashing || !CanMake || myCamera == null) return;
        isFlashing = true;
        flashMask.Node.Active = true;
        flashMask.Color = flashMask.Color with { A = 0 };
        Tween.Alpha(flashMask, 1, FlashIn, TakePhoto, Ease.Linear);
    }

    void TakePhoto()
    {
        // No common flash is asked for, because the item's own mask is fully bright at this
        // moment.
        MakePhoto(() => Photo.Of(myCamera!).Through(filter), dropAt: "CreatePoint", flashes: false);
        // The fade takes a third of a second. Only at its end is the mask hidden and isFlashing
        // cleared, about 0.43 seconds after the tap.
        Tween.Alpha(flashMask, 0, FlashOut, () => isFlashing = flashMask.Node.Active = false, Ease.Linear);
    }
}
