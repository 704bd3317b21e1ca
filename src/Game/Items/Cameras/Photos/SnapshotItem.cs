using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>Paper that shows what a camera has seen, for good. One that no camera has made keeps the picture that is drawn on it.</summary>
[Saves(AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2)]
public abstract class SnapshotItem : BaseItem
{
    PaintedPicture? picture;

    public int texWidth { get => archiveData.intParam1; private set => archiveData.intParam1 = value; }
    public int texHeight { get => archiveData.intParam2; private set => archiveData.intParam2 = value; }

    /// <summary>None without a picture.</summary>
    public Texture? texture => picture?.Sprite.Texture;

    /// <summary>The paths of all that shows the picture.</summary>
    protected abstract string[] Sprites { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // In either hand whoever stood on the left still does.
        foreach (var path in Sprites) StaysReadable(model?.Find(path));
        if (Math.Min(texWidth, texHeight) < 1 || Math.Max(texWidth, texHeight) > LargestTarget) return;
        var stored = new PaintedPicture(this, texWidth, texHeight, channels: 3);
        if (stored.Load(makesRoom: false)) Show(stored);
    }

    /// <summary>Gives it the picture. Paper is exposed only once.</summary>
    public void InitTexture(Photo photo)
    {
        if (picture != null || photo.Pixels.Length == 0) return;
        (texWidth, texHeight) = (photo.Width, photo.Height);
        var taken = new PaintedPicture(this, texWidth, texHeight, channels: 3);
        taken.Fill(photo.Pixels);
        Show(taken);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        picture?.Save();
    }

    public override void DestroySelf()
    {
        // Also one that can't be read.
        if (!IsOnlyShown) SaveManager.Instance.GiveUpPixelsData(archiveData.index.Equals);
        base.DestroySelf();
    }

    void Show(PaintedPicture shown)
    {
        picture = shown;
        picture.Show();
        foreach (var path in Sprites) Child<SpriteRenderer>(path).Sprite = picture.Sprite;
    }
}
