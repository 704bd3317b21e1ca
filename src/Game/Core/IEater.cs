namespace Brambletown.Game;

/// <summary>A person or an animal: it opens its mouth when food comes near.</summary>
public interface IEater
{
    void SetMouthOpen(bool isOpen);

    void EatThings(BaseItem food);
}

/// <summary>An animal that grows with what it eats and can fall ill.</summary>
public interface IAnimal : IEater
{
    void AddGrowUpTime(float val);

    void Cure();

    void TurnToThin();
}

/// <summary>Something that liquids are poured into.</summary>
public interface ICup
{
    /// <summary>1 fills it whole.</summary>
    void AddFill(float val);

    void SetWaterColor(Color color);

    /// <summary>Mixes the colour with that of what is in it.</summary>
    void UpdateMixColor(Color color);
}
