namespace Brambletown.Engine;

/// <summary>
/// Keeps things that come and go often, such as sparks, instead of making them anew. Each kind has a name of its own.
/// </summary>
public sealed class NodePool
{
    const float IdleTime = 10;

    readonly Node root;
    readonly Dictionary<string, Shelf> shelves = [];
    readonly Dictionary<Node, Loan> loans = [];
    readonly List<Node> due = [];

    /// <param name="root">What is given back rests below it, hidden.</param>
    public NodePool(Node root)
    {
        this.root = root;
        Host.Current.Motions.Pools.Add(this);
    }

    /// <param name="ahead">So many are made at once.</param>
    /// <param name="limit">Never more than this; then the one in use for the longest is taken away and used again.</param>
    /// <param name="idleAbove">So many may lie idle; the others go ten seconds after they came back.</param>
    /// <param name="mostCulled">No more than this many of them in one go.</param>
    public void Register(string name, Node template, int ahead = 1, int limit = int.MaxValue, int idleAbove = 1, int mostCulled = 10)
    {
        if (shelves.ContainsKey(name)) return;
        var shelf = new Shelf(template, Math.Max(limit, 1), idleAbove, mostCulled);
        shelves.Add(name, shelf);
        for (var i = 0; i < Math.Min(ahead, shelf.Limit); i++) PutAway(new(shelf, template.Copy(root)));
    }

    public bool Contains(string name) => shelves.ContainsKey(name);

    /// <summary>One of that kind, shown, at the top of the scene; none if there is no such kind.</summary>
    public Node? Take(string name)
    {
        if (!shelves.TryGetValue(name, out var shelf)) return null;
        if (shelf.Idle.Count == 0 && shelf.InUse.Count >= shelf.Limit) GiveBack(shelf.InUse.First!.Value);
        var loan = TakeIdle(shelf) ?? new(shelf, shelf.Template.Copy());
        var node = loan.Node;
        node.SetParent(null, keepWorld: false);
        loan.Restore();
        shelf.InUse.AddLast(loan.Place);
        loans.Add(node, loan);
        node.Active = true;
        return node;
    }

    /// <summary>
    /// Back to the others, now or in some seconds. What isn't the pool's, or is back already, is left alone.
    /// </summary>
    public void GiveBack(Node? node, float inSeconds = 0)
    {
        if (node == null || !loans.TryGetValue(node, out var loan)) return;
        if (inSeconds > 0)
        {
            loan.TimeLeft = inSeconds;
            return;
        }
        loans.Remove(node);
        loan.Shelf.InUse.Remove(loan.Place);
        // What was planned for this use mustn't end the next one.
        loan.TimeLeft = null;
        if (node.IsAlive()) PutAway(loan);
    }

    public void GiveAllBack()
    {
        foreach (var node in loans.Keys.ToList()) GiveBack(node);
    }

    /// <summary>Forgets all kinds and ends whatever there is of them.</summary>
    public void Clear()
    {
        foreach (var node in loans.Keys) node.Destroy();
        foreach (var shelf in shelves.Values)
            foreach (var (loan, _) in shelf.Idle) loan.Node.Destroy();
        loans.Clear();
        shelves.Clear();
    }

    internal void Advance(float time)
    {
        foreach (var (node, loan) in loans)
        {
            if (node.IsAlive() && (loan.TimeLeft == null || (loan.TimeLeft -= time) > 0)) continue;
            due.Add(node);
        }
        foreach (var node in due) GiveBack(node);
        due.Clear();
        foreach (var shelf in shelves.Values) Cull(shelf);
    }

    void PutAway(Loan loan)
    {
        var node = loan.Node;
        node.Active = false;
        node.SetParent(root, keepWorld: false);
        // One that was destroyed in this frame can't be hung anywhere any more.
        if (node.Parent == root) loan.Shelf.Idle.Add((loan, Clock.GameTime));
    }

    static Loan? TakeIdle(Shelf shelf)
    {
        while (shelf.Idle.Count > 0)
        {
            var (loan, _) = shelf.Idle[^1];
            shelf.Idle.RemoveAt(shelf.Idle.Count - 1);
            if (loan.Node.IsAlive()) return loan;
        }
        return null;
    }

    /// <summary>The longest idle ones lie at the front.</summary>
    static void Cull(Shelf shelf)
    {
        for (var i = 0; i < shelf.MostCulled && shelf.Idle.Count > shelf.IdleAbove; i++)
        {
            var (loan, since) = shelf.Idle[0];
            if (Clock.GameTime - since < IdleTime) return;
            loan.Node.Destroy();
            shelf.Idle.RemoveAt(0);
        }
    }

    sealed record Shelf(Node Template, int Limit, int IdleAbove, int MostCulled)
    {
        /// <summary>The one in use for the longest comes first.</summary>
        public LinkedList<Node> InUse { get; } = [];
        public List<(Loan Loan, double Since)> Idle { get; } = [];
        public ParticleEmitter[] Emitters { get; } = [.. Template.GetComponentsInTree<ParticleEmitter>()];
    }

    /// <summary>What it takes to lend a node. It stays with the node from use to use, so that taking one allocates nothing.</summary>
    sealed class Loan(Shelf shelf, Node node)
    {
        readonly ParticleEmitter[] emitters = [.. node.GetComponentsInTree<ParticleEmitter>()];

        public Shelf Shelf => shelf;
        public Node Node => Place.Value;
        public LinkedListNode<Node> Place { get; } = new(node);
        public float? TimeLeft { get; set; }

        /// <summary>Whoever had it before may have turned or stretched it, or let it go on for ever, or end.</summary>
        public void Restore()
        {
            (Node.LocalAngles, Node.LocalScale) = (shelf.Template.LocalAngles, shelf.Template.LocalScale);
            for (var i = 0; i < emitters.Length; i++)
                (emitters[i].IsLooping, emitters[i].PlaysWhenShown) = (shelf.Emitters[i].IsLooping, shelf.Emitters[i].PlaysWhenShown);
        }
    }
}
