namespace Brambletown.Game;

/// <summary>
/// A cone that gets the machine's flavour, "IceCream1", "IceCream2"..., and into which a food can then be mixed. Its
/// <c>scriptParams</c> are "what the empty cone takes|what can be mixed in". Its <c>createIds</c> list the mixed ice creams, each
/// named by the cone's id, "s", the flavour and the food's id.
/// </summary>
[ScriptType(ItemScriptTypeConst.ICE_CREAM_B), Needs("Model/IceCream1")]
public class IceCreamBItem : ConeItem
{
    const string Flavour = "IceCream";

    const double EffectGap = 0.001;

    string[] foodIds = [];
    Node[] iceCreams = [];

    /// <summary>0 while it is empty.</summary>
    public int iceCreamIdx => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (ids, foodIds) = (Params.Split('|').Piece(0).Texts(), Params.Split('|').Piece(1).Texts());
        iceCreams = [.. Child("").Children.Where(static child => child.Name.StartsWith(Flavour, StringComparison.Ordinal))];
        SetState(CheckedIndex(data.state, iceCreams.Length + 1));
    }

    public void SetState(int val)
    {
        archiveData.state = val;
        foreach (var iceCream in iceCreams) FeelLike(ShowEither(iceCream.Name == Flavour + val, iceCream, null));
    }

    protected override bool Fill(IceCreamMachineItem machine)
    {
        var flavour = machine.itemData.state;
        if (flavour < 1 || flavour > iceCreams.Length) return false;
        SetState(flavour);
        return true;
    }

    /// <summary>Turns into the ice cream with that food in it. True if it has: the caller removes the food then.</summary>
    public bool IsMixFood(BaseItem? food)
    {
        if (food == null || IsEmpty || !foodIds.Contains(food.itemData.id)) return false;
        var id = $"{itemData.id}s{iceCreamIdx}{food.itemData.id}";
        if (itemData.createIds?.Contains(id) != true || ChangeInto(id) is not { } mixed) return false;
        mixed.ShowChange(smokeHeight: 0.6f, blinkHeight: 0.4f, EffectGap);
        return true;
    }
}
