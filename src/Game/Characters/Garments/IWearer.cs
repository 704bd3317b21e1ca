namespace Brambletown.Game;

/// <summary>Somebody, or a mannequin, who can be dressed. A number of 0 is nothing.</summary>
public interface IWearer
{
    /// <summary>How high a garment that comes off begins to fall.</summary>
    float sitY { get; }

    int GetTopsId();

    int GetTopsIconId();

    int GetPantsId();

    int GetShoesId();

    void InitTops(int id);

    void InitTopsIcon(int id);

    void InitPants(int id);

    void InitShoes(int id);
}
