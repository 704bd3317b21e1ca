namespace Brambletown.Game;

/// <summary>It takes another shape at each tap, like a pufferfish, and takes the guide of that look as its collider.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_J)]
public class ClickChangerJItem : NumberedLooksItem
{
    protected override void OnLookShown(Node? look)
    {
        if (coll == null) return;
        FeelLike(look);
        look?.GetComponent<BoxCollider>()?.Enabled = false;
    }

    protected override void PlayLookSound(string sound) => Sound(sound);
}
