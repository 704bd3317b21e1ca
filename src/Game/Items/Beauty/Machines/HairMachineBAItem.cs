/*
 * Keeps the chosen style and colour in the archive data and mirrors both on the doll. The buttons
 * go through SetHair and SetHairColor, which store and draw in one step. ResetState hands this
 * display to the hood, which reads GetHairId and hairColor when it serves somebody, and calls
 * SetHairColor to show a sitter's colour here.
 */
namespace Brambletown.Game;

/// <summary>
/// The display of a hair machine in three parts: arrows leaf through styles on a doll's head, and three buttons dye it.
/// <c>scriptParams</c> is "styles|id of the <see cref="HairMachineBBItem"/>", which has the hood.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.HAIR_COLOR), Preloads(PartsOfPeople = true)]
[Needs("Model/Display/LeftBtn", "Model/Display/RightBtn", "Model/Display/Color1Btn", "Model/Display/Color2Btn", "Model/Display/Color3Btn",
    "Model/Display/Head/FrontHair/Sprite", "Model/Display/Head/BackHair/Sprite")]
public class HairMachineBAItem : BaseItem
{
    static readonly Color[] colors = [Color.FromBytes(33, 36, 45), Color.FromBytes(100, 106, 116), Color.FromBytes(101, 58, 46)];

    static readonly string[] buttons = ["LeftBtn", "RightBtn", "Color1Btn", "Color2Btn", "Color3Btn"];

    int[] hairIds = [];

    public bool HasStyles => hairIds.Length > 0;

    public int hairIndex { get => archiveData.state; private set => archiveData.state = value; }

    public Color hairColor { get => archiveData.hairColor; private set => archiveData.hairColor = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hairIds = Params.Split('|').Piece(0).Ints();
        foreach (var button in buttons) ShowsPress($"Display/{button}");
        OnClick("Display/LeftBtn", () => SetHair(hairIndex - 1));
        OnClick("Display/RightBtn", () => SetHair(hairIndex + 1));
        for (var i = 0; i < colors.Length; i++)
        {
            // Each handler needs a colour of its own: a lambda that read colors[i] would find i at
            // 3 after the loop, beyond the array.
            var color = colors[i];
            OnClick($"Display/Color{i + 1}Btn", () => SetHairColor(color));
        }
        // Going through SetHair draws the saved style, and turns an index beyond the present list
        // into 0.
        SetHair(hairIndex);
        SetHairColor(hairColor);
    }

    public override void ResetState()
    {
        base.ResetState();
        Partner<HairMachineBBItem>(Params.Split('|').Text(1))?.SetCompA(this);
    }

    /// <summary>The styles go round.</summary>
    public void SetHair(int index)
    {
        if (!HasStyles) return;
        // With three styles, -1 becomes 2 and 3 becomes 0.
        hairIndex = index < 0 ? hairIds.Length - 1 : index >= hairIds.Length ? 0 : index;
        Child("Display/Head").ShowHairStyle(GetHairId());
    }

    public void SetHairColor(Color color)
    {
        hairColor = color;
        Child<SpriteRenderer>("Display/Head/FrontHair/Sprite").SetSpriteColor(color);
        Child<SpriteRenderer>("Display/Head/BackHair/Sprite").SetSpriteColor(color);
    }

    /// <summary>
    /// Gives 0 when there are no styles.
    /// </summary>
    public int GetHairId() => hairIds.ElementAtOrDefault(hairIndex);
}
