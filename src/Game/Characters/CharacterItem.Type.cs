/*
 * The three ages by which a face picks templates and scales.
 */
namespace Brambletown.Game;

public partial class CharacterItem
{
    public enum Type { Adult, Child, Baby }
}
