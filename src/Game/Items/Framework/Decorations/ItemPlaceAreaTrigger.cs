/*
 * Turns physical contacts into calls of two callbacks, after filtering them by the name of the
 * node that was met. Init has to supply the type and the callbacks; a null callback simply drops
 * its contacts.
 */
namespace Brambletown.Game;

/// <summary>One of the two boxes of a decoration that may cross no border. It only tells which border it meets.</summary>
public sealed class ItemPlaceAreaTrigger : Component
{
    public const string LR_BORDER = "LRBorder", UD_BORDER = "UDBorder";

    public enum Type { UD, LR }

    public delegate void EnterCollision(Node border, bool isItem);

    public delegate void ExitCollision(Node border);

    /// <summary>
    /// UD is the enum's zero value, so until Init has run the box answers to "UDBorder".
    /// </summary>
    public Type type;
    public BaseItem owner = null!;
    public EnterCollision? OnEnterCollision;
    public ExitCollision? OnExitCollision;

    public static bool IsLRBorder(string name) => name == LR_BORDER;

    public static bool IsUDBorder(string name) => name == UD_BORDER;

    public void Init(BaseItem owner, Type componentType, EnterCollision? onEnterColl, ExitCollision? onExitColl)
    {
        this.owner = owner;
        type = componentType;
        OnEnterCollision = onEnterColl;
        OnExitCollision = onExitColl;
    }

    public override void OnContactEnter(Collider other)
    {
        if (IsStoppedBy(other)) OnEnterCollision?.Invoke(other.Node, isItem: false);
    }

    public override void OnContactExit(Collider other)
    {
        if (IsStoppedBy(other)) OnExitCollision?.Invoke(other.Node);
    }

    /// <summary>
    /// The names are compared exactly and with case: an LR box meeting "UDBorder" reports nothing,
    /// neither on entering nor on leaving.
    /// </summary>
    bool IsStoppedBy(Collider other) => type == Type.LR ? IsLRBorder(other.Node.Name) : IsUDBorder(other.Node.Name);
}
