namespace Brambletown.Game;

/// <summary>A music player that a tap switches on and off. In the drawer it is silent, and goes on when it comes out again.</summary>
[ScriptType(ItemScriptTypeConst.MUSIC_PLAYER_C), Saves(AttributeName.STATE, AlwaysState = true)]
public class MusicPlayerCItem : MusicPlayerItem
{
    public bool isPlayMusic { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        IsPlayMusic(isPlayMusic);
    }

    public void IsPlayMusic(bool val)
    {
        isPlayMusic = val;
        if (val) PlayMusic();
        else StopMusic();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        IsPlayMusic(!isPlayMusic);
    }

    public override void SetLayer(int layer, int mapId)
    {
        var wasInDrawer = InStorageBox();
        base.SetLayer(layer, mapId);
        if (InStorageBox()) StopMusic();
        else if (wasInDrawer && isPlayMusic) PlayMusic();
    }
}
