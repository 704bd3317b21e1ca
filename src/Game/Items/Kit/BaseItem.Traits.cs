/*
 * Applies a class's traits to each item: which hooks are silent, and which fields of its record
 * are written to JSON. Both members go through Traits, which is looked up by the runtime type, so
 * what base classes declare counts too. PackSavedMembers walks the saved keys and packs the
 * matching field of archiveData; a key without a case here is logged and left out.
 */
using System.Text.Json.Nodes;
using static Brambletown.Game.AttributeName;

namespace Brambletown.Game;

// Where [Saves] and [Silent] take effect.
public partial class BaseItem
{
    ItemTraits Traits => field ??= ItemTraits.Of(GetType());

    /// <summary>
    /// True as soon as one of the given flags is silent, not only when all are.
    /// </summary>
    bool IsSilent(Hook hook) => (Traits.SilentHooks & hook) != 0;

    /// <summary>Writes what <see cref="SavesAttribute"/> names. Nothing is written for 0, black, or an empty text or list.</summary>
    void PackSavedMembers(JsonObject json)
    {
        var data = archiveData;
        foreach (var key in Traits.SavedKeys)
        {
            switch (key)
            {
                // Must stay before the plain STATE case: it writes a state of 0 as well, which the
                // next line leaves out.
                case STATE when Traits.AlwaysSavesState: json[key] = data.state; break;
                case STATE: PackArchiveData(json, key, data.state); break;
                case INT_PARAM_1: PackArchiveData(json, key, data.intParam1); break;
                case INT_PARAM_2: PackArchiveData(json, key, data.intParam2); break;
                case FLOAT_PARAM_1: PackArchiveData(json, key, data.floatParam1); break;
                case FLOAT_PARAM_2: PackArchiveData(json, key, data.floatParam2); break;
                case STRING_PARAM: PackArchiveData(json, key, data.stringParam); break;
                case MODEL_X: PackArchiveData(json, key, data.modelX); break;
                case MODEL_Y: PackArchiveData(json, key, data.modelY); break;
                case COLOR: PackArchiveData(json, key, data.color); break;
                case BODY_COLOR: PackArchiveData(json, key, data.bodyColor); break;
                case HAIR_COLOR: PackArchiveData(json, key, data.hairColor); break;
                case INT_LIST: PackArchiveData(json, key, PackIntList(data.intList ?? [])); break;
                case STRING_LIST: PackArchiveData(json, key, PackStringList(data.strList ?? [])); break;
                case PRELOAD_ITEM_ID_LIST: PackArchiveData(json, key, PackStringList(data.preloadItemIdList ?? [])); break;
                // The loop goes on, so one unknown key doesn't cost the item its others.
                default: LogBadData($"[Saves] can't write the key \"{key}\": write it in PackData"); break;
            }
        }
    }
}
