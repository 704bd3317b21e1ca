namespace Brambletown.Game;

/// <summary>A brush that takes the colour of the pot that it is put into.</summary>
public interface IPaintBrush
{
    void SetColor(Color color);
}
