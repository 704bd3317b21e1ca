/*
 * Keeps the number of the sprite shown in archiveData.state, which Init shows again and each tap
 * moves on by one through SetState.
 */
namespace Brambletown.Game;

/// <summary>Each tap shows the next sprite of the model's set.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_B), Saves(AttributeName.STATE)]
public class ClickChangerBItem : BaseItem
{
    SpriteAssets spriteAssets = null!;

    public int index => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spriteAssets = Child<SpriteAssets>("");
        SetState(index);
    }

    /// <summary>Goes round at both ends.</summary>
    public void SetState(int val)
    {
        var count = spriteAssets.GetSpriteCount();
        if (count == 0) return;
        // With 4 sprites, 4 gives 0 and -1 gives 3. Any other number out of range lands on an end
        // too, so GetSprite gets a valid index.
        archiveData.state = val < 0 ? count - 1 : val < count ? val : 0;
        Child<SpriteRenderer>("").Sprite = spriteAssets.GetSprite(index);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(index + 1);
        Sound(AudioConst.BTN_1);
    }
}
