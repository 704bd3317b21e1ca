namespace Brambletown.Game;

/// <summary>Loops its first sound while another item has it switched on, as far as "scriptParams" says. That isn't saved.</summary>
[ScriptType(ItemScriptTypeConst.AUDIO_PLAYER_B)]
public class AudioPlayerBItem : AmbientSoundItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        range = Params.Number(or: range);
    }

    public void SetAudioState(bool on) => Hum(FirstSound, on);
}
