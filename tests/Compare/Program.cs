// ./compare plays the moves in two versions with "play", and then lays them side by side with "tell".
using System.Text.Json;
using Brambletown.Compare;

switch (args)
{
    case ["play", var folder, var count, .. var places]:
        // Another version may lack some of them.
        foreach (var place in places.Where(place => File.Exists($"content/places/map{place}.svg")))
        {
            var moves = new List<string>();
            new Day(int.Parse(place), move => moves.Add(JsonSerializer.Serialize(move))).Play();
            File.WriteAllLines($"{folder}/{place}", moves);
            Console.Error.WriteLine($"  {Path.GetFileName(folder)}: played {Directory.GetFiles(folder).Length} of {count} places");
        }
        break;
    case ["tell", var before, var now]:
        new Comparison(before, now).Tell();
        break;
}
