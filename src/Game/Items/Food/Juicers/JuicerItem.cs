namespace Brambletown.Game;

/// <summary>
/// A juicer that holds no food: it is handed one by <see cref="FruitPressItem.MakeJuice"/>. When one cup is full it fills the next.
/// </summary>
public class JuicerItem : FruitPressItem
{
    protected override bool SkipsFullCups => true;
}
