using System.Text.Json;

namespace Brambletown.Compare;

/// <summary>The same moves in two versions. Each folder has a file for a place.</summary>
sealed class Comparison(string before, string now)
{
    /// <summary>Of whom less is seen, a player loses sight; but only a change as great as the second figure counts.</summary>
    const float Enough = 1 / 3f, Clearly = 0.15f;

    /// <summary>In units: so near it is the same spot, and so much farther aside is worse.</summary>
    const float Near = 0.35f, Far = 1;

    /// <summary>A hint covers a house until its box has been open.</summary>
    const string SkipHint = "tap BtnOpen\nwait 1.5\ntap BtnClose\nwait 1.5\n";

    /// <summary>The worst first. What comes after <see cref="Aside"/> is only counted.</summary>
    enum Verdict { Refused, Hidden, Aside, Missing, Elsewhere, Better, Alike }

    public void Tell()
    {
        var moves = Directory.GetFiles(now).Select(file => Path.GetFileName(file)).OrderBy(int.Parse).SelectMany(Pair).ToList();
        var worse = moves.Where(pair => pair.Verdict <= Verdict.Aside).OrderBy(pair => pair.Verdict).ToList();
        foreach (var (i, (place, old, move, verdict)) in worse.Index())
        {
            var behind = verdict == Verdict.Hidden ? $" behind {move!.Cover}" : "";
            var what = $"{verdict}: place {place}, {old.Kind}, {old.Name}: now {move!.End}{behind}, before {old.End}";
            File.WriteAllText($"{now}/../worse-{i + 1}.txt", $"# {what}\nstart place {place}\n{(int.Parse(place) >= Day.FirstHouse ? SkipHint : "")}{move.Steps}\nfilm\n");
            Console.WriteLine($"{i + 1,4} {what}");
        }
        if (worse.Count > 0)
            Console.WriteLine("\nTo see the first one: ./playtest artifacts/compare/worse-1.txt, and how it was: artifacts/compare/checkout/playtest ../worse-1.txt");
        Console.WriteLine($"\n{"",-32}{string.Concat(Enum.GetNames<Verdict>().Select(verdict => $"{verdict,10}"))}");
        foreach (var kind in moves.ToLookup(pair => pair.Old.Kind).Concat(moves.ToLookup(_ => "all")))
            Console.WriteLine($"{kind.Key,-32}{string.Concat(Enum.GetValues<Verdict>().Select(verdict => $"{kind.Count(pair => pair.Verdict == verdict),10}"))}");
    }

    IEnumerable<(string Place, Move Old, Move? New, Verdict Verdict)> Pair(string place)
    {
        var moves = Read($"{now}/{place}").ToDictionary(move => (move.Kind, move.Name));
        foreach (var old in Read($"{before}/{place}"))
        {
            var move = moves.GetValueOrDefault((old.Kind, old.Name));
            yield return (place, old, move, Judge(old, move));
        }
    }

    static IEnumerable<Move> Read(string file) => File.Exists(file) ? File.ReadLines(file).Select(line => JsonSerializer.Deserialize<Move>(line)!) : [];

    static Verdict Judge(Move old, Move? move)
    {
        if (move == null) return Verdict.Missing;
        if (old.HasWorked && !move.HasWorked) return old.Seen < Enough ? Verdict.Elsewhere : Verdict.Refused;
        var works = move.HasWorked && !old.HasWorked;
        if (move.Seen < Enough && (works || move.Seen < old.Seen - Clearly)) return Verdict.Hidden;
        if (works || old.Seen < Enough && old.Seen < move.Seen - Clearly) return Verdict.Better;
        if (move.Aside > old.Aside + Far) return Verdict.Aside;
        return old.End == move.End && Math.Abs(old.X - move.X) + Math.Abs(old.Y - move.Y) < Near ? Verdict.Alike : Verdict.Elsewhere;
    }
}
