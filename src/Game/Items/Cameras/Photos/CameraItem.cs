namespace Brambletown.Game;

/// <summary>A painted camera: a tap on its "Camera" lets a picture drop out that was there all along.</summary>
[Needs("Model/Camera", "Model/DropPoint", "Model/DownPoint")]
public class CameraItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        OnTap("Camera", TakePhoto);
    }

    void TakePhoto()
    {
        if (!CanMake || Make(at: "DropPoint") is not { } picture) return;
        picture.DropDown(Child("DownPoint").Position.XY);
        Sound(AudioConst.TAKE_PHOTO);
        GlobalEventSystem.Fire(new(GameEvent.PLAY_FLASH_ANIM));
    }
}
