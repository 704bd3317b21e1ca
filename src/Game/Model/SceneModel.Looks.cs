/*
 * Reads four tables into dictionaries by id, each parse replacing its dictionary whole, and
 * answers lookups from them; before parsing they are empty.
 */
namespace Brambletown.Game;

// The sprites that people are dressed with.
public sealed partial class SceneModel
{
    /// <summary>
    /// KeepTables hands these four dictionaries to other models without copying, so an entry
    /// changed in place would change for all of them.
    /// </summary>
    Dictionary<string, TopsData> topsConfig = [];
    Dictionary<string, PantsData> pantsConfig = [];
    Dictionary<int, ShoesData> shoesConfig = [];
    Dictionary<string, BodyData> bodyConfig = [];

    public void ParseTopsConfig(TableStream stream) => topsConfig = FirstByKey(TopsData.Table.Read(stream), tops => tops.id);

    public void ParsePantsConfig(TableStream stream) => pantsConfig = FirstByKey(PantsData.Table.Read(stream), pants => pants.id);

    public void ParseShoesConfig(TableStream stream) => shoesConfig = FirstByKey(ShoesData.Table.Read(stream), shoes => shoes.id);

    public void ParseBodyConfig(TableStream stream) => bodyConfig = FirstByKey(BodyData.Table.Read(stream), body => body.id);

    /// <summary>
    /// An unknown id gives null, but a null id throws, since a Dictionary takes no null key.
    /// </summary>
    public TopsData? GetTopsData(string id) => topsConfig.GetValueOrDefault(id);

    public PantsData? GetPantsData(string id) => pantsConfig.GetValueOrDefault(id);

    public ShoesData? GetShoesData(int id) => shoesConfig.GetValueOrDefault(id);

    public BodyData? GetBodyData(string id) => bodyConfig.GetValueOrDefault(id);
}
