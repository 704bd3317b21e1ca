namespace Brambletown.Game.Tests;

/// <summary>Things without a place around them: enough to see how they are built and how they hang on each other.</summary>
sealed class Things : IDisposable
{
    readonly TestStage stage = new();
    readonly Node layer = new("Layer");
    readonly DepthSystem root;

    public Things()
    {
        root = new(layer);
        root.baseNode = root;
    }

    public List<(LogLevel Level, string Message)> Logged => stage.Logged;

    public BaseItem Add(ItemData? row = null, ItemArchiveData? record = null, Action<Node>? draw = null) => Add<BaseItem>(row, record, draw);

    /// <param name="row">Its kind; a plain one if left out.</param>
    /// <param name="record">How it was saved.</param>
    /// <param name="draw">Adds what it needs besides a model with a box of 2 x 4.</param>
    public T Add<T>(ItemData? row = null, ItemArchiveData? record = null, Action<Node>? draw = null) where T : BaseItem, new()
    {
        var node = new Node("thing", layer);
        new Node("Model", node) { LocalPosition = new(0, 2, 0) }.AddComponent<BoxCollider>(box => box.Size = new(2, 4));
        draw?.Invoke(node);
        var item = node.AddComponent<T>();
        record ??= new();
        record.itemData = row ?? new();
        item.Init(record);
        root.AddChildNode(item.depthSystem, DepthType.Ahead, isForceFront: false);
        return item;
    }

    /// <summary>Somebody who belongs to drawer 7.</summary>
    public Person AddPerson(bool isChild = false, bool isBusy = false)
    {
        var person = Add<Person>(new() { id = "ida", scriptType = ItemScriptTypeConst.CHARACTER, sbId = 7 }, new() { index = "ida" });
        (person.isChild, person.isBusy) = (isChild, isBusy);
        return person;
    }

    public void Run(float seconds) => stage.Run(seconds);

    public void Dispose() => stage.Dispose();
}

sealed class Person : BaseItem, IPerson
{
    public bool isChild, isBusy, isAsleep;

    public float sitY => 0.5f;

    public override bool IsChild() => isChild;

    public bool TakePose(CharacterAnimator.AnimName pose) => !isBusy;

    public void FallAsleep() => isAsleep = true;

    public Node? GetLowerArmClothing(bool isLeft) => null;
}
