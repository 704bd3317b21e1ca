using System.Text.Json;
using System.Text.Json.Nodes;
using static Brambletown.Game.JsonField<Brambletown.Game.ScriptStructData>;

namespace Brambletown.Game;

/// <summary>A behaviour of a node, with its settings.</summary>
public sealed class ScriptStructData
{
    /// <summary>The behaviours that a node may have. Descriptions hold their numbers: add new ones at the end.</summary>
    public static readonly IReadOnlyList<string> supportTypes =
    [
        "ColorTweenObjectA", "AlphaAnimObjectC", "RotateObject", "LoopLocalMoveObject", "BreathObject", "BlinkObject",
        "SwingObjectB", "SwingObjectC", "LoopLocalMoveObjectH", "LoopColorObject", "ColorTweenObjectB", "LoopWaterBobbing",
        "LoopMoveObjectC", "LoopLocalMoveObjectE", "FloatObject",
    ];

    static readonly JsonField<ScriptStructData>[] fields = [Int("1", s => ref s.scriptType), Text("2", s => ref s.jsonData)];

    /// <summary>Its place in <see cref="supportTypes"/>.</summary>
    public int scriptType;

    /// <summary>Its settings by their names, as a JSON text.</summary>
    public string jsonData = "";

    public ScriptStructData() { }

    public ScriptStructData(JsonObject json) => fields.Unpack(this, json);

    /// <param name="behaviour">Its settings are taken as they are now.</param>
    /// <param name="kind">One of <see cref="supportTypes"/>.</param>
    public ScriptStructData(Component behaviour, string kind) =>
        (scriptType, jsonData) = (Array.IndexOf([.. supportTypes], kind), Settings.Write(behaviour));

    public void Pack(Utf8JsonWriter json) => fields.Pack(this, json);
}
