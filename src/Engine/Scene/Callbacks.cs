namespace Brambletown.Engine;

/// <summary>
/// Who gets a call each frame. Components go round in the order they were made; whoever comes or goes during a round
/// takes part from the next one on, or no longer.
/// </summary>
sealed class Callbacks
{
    const int MostRounds = 100;
    static readonly Comparison<Component?> byAge = static (a, b) => a!.Serial.CompareTo(b!.Serial);

    readonly Round ticking = new();
    readonly Round lateTicking = new();
    readonly Round hearingApp = new();
    readonly List<Component> waiting = [];
    readonly List<Component> beginning = [];

    public void Add(Component component)
    {
        var kind = component.Kind;
        if (kind.HearsApp) hearingApp.Add(component);
        if (component.HasBegun) Join(component);
        else if (!component.IsWaiting && (kind.Begins || kind.Ticks || kind.LateTicks))
        {
            component.IsWaiting = true;
            waiting.Add(component);
        }
    }

    public void Remove(Component component)
    {
        // Most components take part in no round: when a place closes, thousands of them needn't be looked for.
        var kind = component.Kind;
        if (kind.Ticks) ticking.Remove(component);
        if (kind.LateTicks) lateTicking.Remove(component);
        if (kind.HearsApp) hearingApp.Remove(component);
    }

    /// <summary>The first call of all that is new. One may make others: they begin in the same go.</summary>
    public void Begin()
    {
        for (var round = 0; waiting.Count > 0 && round < MostRounds; round++)
        {
            beginning.AddRange(waiting);
            waiting.Clear();
            beginning.Sort(byAge);
            foreach (var component in beginning)
            {
                component.IsWaiting = false;
                if (!component.IsInside) continue;
                component.HasBegun = true;
                component.Call(static c => c.OnBegin());
                if (component.IsInside) Join(component);
            }
            beginning.Clear();
        }
    }

    public void Tick() => ticking.Call(static c => c.Tick());

    public void LateTick() => lateTicking.Call(static c => c.LateTick());

    public void AppPause(bool pause) =>
        hearingApp.Call(pause ? static c => c.OnAppPause(true) : static c => c.OnAppPause(false));

    public void AppFocus(bool focus) =>
        hearingApp.Call(focus ? static c => c.OnAppFocus(true) : static c => c.OnAppFocus(false));

    void Join(Component component)
    {
        if (component.Kind.Ticks) ticking.Add(component);
        if (component.Kind.LateTicks) lateTicking.Add(component);
    }

    sealed class Round
    {
        readonly List<Component?> members = [];
        readonly List<Component?> newcomers = [];
        int gaps;

        public void Add(Component component) => newcomers.Add(component);

        public void Remove(Component component)
        {
            if (newcomers.Remove(component)) return;
            var at = IndexOf(component.Serial);
            if (at < 0) return;
            members[at] = null;
            gaps++;
        }

        public void Call(Action<Component> callback)
        {
            Settle();
            // By index: the list neither grows nor shrinks until the next round.
            for (var i = 0; i < members.Count; i++) members[i]?.Call(callback);
        }

        void Settle()
        {
            if (gaps > 0) members.RemoveAll(static m => m == null);
            gaps = 0;
            newcomers.Sort(byAge);
            Sorted.Merge(members, newcomers, byAge);
        }

        int IndexOf(long serial)
        {
            int low = 0, high = members.Count - 1;
            while (low <= high)
            {
                var middle = (low + high) / 2;
                var at = middle;
                while (at <= high && members[at] == null) at++;
                if (at > high) high = middle - 1;
                else if (members[at]!.Serial == serial) return at;
                else if (members[at]!.Serial < serial) low = at + 1;
                else high = middle - 1;
            }
            return -1;
        }
    }
}
