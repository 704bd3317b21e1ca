/*
 * Two arrow buttons walk a backdrop round its numbered sprites: a press asks SetBG for the
 * neighbour of curBGIndex, and SetBG wraps the index, keeps it and swaps the picture.
 */
namespace Brambletown.Game;

/// <summary>A backdrop with two arrow buttons, which go round the sprites "0", "1"... of "BG". The choice isn't saved.</summary>
public class BGWallItem : BaseItem
{
    SpriteRenderer bg = null!;
    SpriteAssets spriteAssets = null!;

    public int curBGIndex { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (bg, spriteAssets) = (Child<SpriteRenderer>("BG"), Child<SpriteAssets>("BG"));
        AddArrow("BtnLeft", -1);
        AddArrow("BtnRight", 1);
    }

    public void SetBG(int index)
    {
        if (index == curBGIndex) return;
        var last = spriteAssets.GetSpriteCount() - 1;
        // Beyond either end it jumps to the other one. With three sprites, -1 gives 2 and 3 gives
        // 0.
        curBGIndex = index < 0 ? last : index > last ? 0 : index;
        if (spriteAssets.GetSprite($"{curBGIndex}") is { } sprite) bg.Sprite = sprite;
    }

    void AddArrow(string path, int step)
    {
        ShowsPress(path);
        OnPress(path, () =>
        {
            // curBGIndex is read at the press, so both arrows step from the present choice.
            SetBG(curBGIndex + step);
            Sound(AudioConst.BTN_1);
        });
    }
}
