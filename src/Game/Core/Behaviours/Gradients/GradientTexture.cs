namespace Brambletown.Game;

/// <summary>The bar of a colour picker: a picture that runs from one colour at its left edge towards another.</summary>
public abstract class GradientTexture
{
    Color color1 = new(0, 1, 0), color2 = new(0, 0, 1);
    Texture? texture;

    /// <summary>Gives the node a new, empty picture of so many texels.</summary>
    public abstract void Init(Node? trans, int width, int height);

    /// <summary>Paints it at once. The alphas don't count.</summary>
    public void SetColor(Color color1, Color color2)
    {
        (this.color1, this.color2) = (color1, color2);
        GenerateSprite();
    }

    /// <summary>The last column is one step short of the second colour. Before <see cref="Init"/> nothing happens.</summary>
    public void GenerateSprite()
    {
        if (texture == null) return;
        for (var column = 0; column < texture.Width; column++)
        {
            var color = Color.Lerp(color1, color2, (float)column / texture.Width).WithAlpha(1);
            for (var row = 0; row < texture.Height; row++) texture.SetPixel(column, row, color);
        }
        texture.Upload();
    }

    private protected Sprite NewSprite(int width, int height) => new(texture = new(width, height));
}
