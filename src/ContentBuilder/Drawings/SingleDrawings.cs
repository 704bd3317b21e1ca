namespace Brambletown.ContentBuilder;

/// <summary>Drawings that get a bundle each, with their own pictures in it.</summary>
abstract class SingleDrawings(string folder, string bundles, bool areScreens = false, bool areLit = false, bool areBackdrops = false) : ContentKind
{
    public override IEnumerable<Job> Plan(ContentFiles files) => files.In(folder, ".svg")
        .Select(path => new Job(path, [path], work =>
        {
            foreach (var (_, template) in new DrawingWork(work, files, [path], areScreens: areScreens, areLit: areLit, areBackdrops: areBackdrops).Templates(path))
            {
                var bundle = new BundleWriter(bundles + template.Name.ToLowerInvariant());
                bundle.Add(template.Name + ".prefab", template);
                work.Save(bundle);
            }
        }));
}

/// <summary><c>places/map3.svg</c> becomes the template "Map3" in "prefabs/map/map3".</summary>
sealed class PlaceDrawings() : SingleDrawings("places", "prefabs/map/", areLit: true, areBackdrops: true);

/// <summary><c>loads/crane1.svg</c>: what an empty vehicle is filled with.</summary>
sealed class LoadDrawings() : SingleDrawings("loads", "prefabs/map/");

/// <summary><c>effects/efc_blink_1.svg</c>: sparks and smoke, shown by name.</summary>
sealed class EffectDrawings() : SingleDrawings("effects", "assets/effect/");

/// <summary><c>screens/MainView.svg</c>, named like the screen's class.</summary>
sealed class ScreenDrawings() : SingleDrawings("screens", "prefabs/ui/", areScreens: true);

/// <summary>Whatever the game loads as a whole: panels, the parts that people are made of.</summary>
sealed class PanelDrawings() : SingleDrawings("panels", "prefabs/map/");
