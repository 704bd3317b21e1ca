namespace Brambletown.Game;

/// <summary>A comb, a brush or curling tongs: held to a head, it does the hair in another of the styles that "scriptParams" lists.</summary>
[ScriptType(ItemScriptTypeConst.HAIR_TOOL)]
public class HairToolItem : HeadToolItem
{
    protected override float StayTime => 0.6f;

    public int[] hairIds { get; private set; } = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hairIds = Params.Ints();
    }

    protected override void Serve(CharacterItem person)
    {
        person.SetHair(GetRandomId(person.GetHairId()));
        Sound(AudioConst.EXPLODE);
        person.PuffHair();
    }

    /// <summary>One of its styles, but not the one that somebody has now, if there is another.</summary>
    public int GetRandomId(int current)
    {
        if (hairIds.Length == 0)
        {
            Trace.LogWarning($"剪刀未配置可剪发型：{itemData.id} (its scriptParams list no hair styles)");
            return 0;
        }
        var at = Chance.Range(0, hairIds.Length);
        if (hairIds[at] != current || hairIds.Length == 1) return hairIds[at];
        return hairIds[at == hairIds.Length - 1 ? at - 1 : at + 1];
    }
}
