namespace Brambletown.Game;

/// <summary>
/// A photo booth: whoever sits in it is photographed before a wall of its own. "Type" chooses a blue wall, a red one, or a grey
/// picture, and then the first two again as a strip of four. <c>createIds</c> has the paper for each.
/// </summary>
/// <remarks>
/// "PlacePoint", with its "Bg", and the "Camera" are drawn far below the floor, the first one hidden. That studio exists only while
/// the picture is taken.
/// </remarks>
[ScriptType(ItemScriptTypeConst.CAMERA_J), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Camera", "Model/Btn/Up", "Model/Btn/Down", "Model/Type", "Model/CreatePoint", "Model/DropPoint", "Model/PlacePoint/Bg")]
public class CameraJItem : PhotoMakerItem
{
    const int textureWidth = 180, textureHeight = 150;
    const int MAX_PHOTO_TYPE = 5, Grey = 2, FirstStrip = 3;

    /// <summary>What is free above the sitter, in units.</summary>
    const float AboveHead = 0.15f;

    static readonly Color blue = Color.FromBytes(67, 124, 237), red = Color.FromBytes(209, 51, 51);

    TextureCamera? myCamera;
    Node photosTypeTrans = null!, placePoint = null!;
    SpriteRenderer photoBgSR = null!;

    public int photoTypeIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (photosTypeTrans, placePoint, photoBgSR) = (Child("Type"), Child("PlacePoint"), Child<SpriteRenderer>("PlacePoint/Bg"));
        ShowsPress("Btn");
        OnTap("Btn", TakePhoto);
        OnTap(photosTypeTrans, ChangeType);
        photoBgSR.Color = blue;
        SetPhotoTypeIndex(CheckedIndex(photoTypeIndex, MAX_PHOTO_TYPE));
        if (!IsOnlyShown) myCamera = SetUpCamera(textureWidth, textureHeight, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
    }

    public void SetPhotoTypeIndex(int val)
    {
        photoTypeIndex = val < MAX_PHOTO_TYPE ? val : 0;
        ShowOnly(photosTypeTrans, photoTypeIndex);
        SetColor();
    }

    /// <summary>The grey picture keeps the wall that was there before.</summary>
    public void SetColor()
    {
        if (photoTypeIndex != Grey) photoBgSR.Color = photoTypeIndex % FirstStrip == 0 ? blue : red;
    }

    public void TakePhoto()
    {
        if (childItems.Count == 0 || !IsBelowLimit) Sound(AudioConst.ERROR);
        else if (itemData.createIds is { Length: > 0 } ids) MakePhoto(Look, ids[CheckedIndex(photoTypeIndex, ids.Length)]);
    }

    void ChangeType()
    {
        Sound(AudioConst.BTN_1);
        SetPhotoTypeIndex(photoTypeIndex + 1);
    }

    /// <summary>Nothing can happen to the person meanwhile: they are back before this frame goes on.</summary>
    Photo Look()
    {
        var (sitter, point) = (childItems[0], placePoint.Position);
        var seat = sitter.GetPosition();
        placePoint.Active = true;
        if (sitter is CharacterItem person)
        {
            person.Node.Position = seat with { X = point.X, Y = point.Y };
            // Its head is in the picture, hat and all, and a baby is in the middle.
            var height = MathF.Max(person.characterHeight, person.GetHeight());
            var view = MathF.Max(height + AboveHead - myCamera!.HalfHeight, height / 2);
            myCamera.Node.Position = myCamera.Node.Position with { Y = point.Y + view };
        }
        KeepCameraInFront(myCamera, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
        var photo = Photo.Of(myCamera!);
        sitter.Node.Position = seat;
        placePoint.Active = false;
        return photoTypeIndex switch { Grey => photo.ToGrey(), >= FirstStrip => photo.ToHalfSize(), _ => photo };
    }
}
