using System.Globalization;
using System.Numerics;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Writes the hold fields of a row from the point "Grip" of its drawing, so that the hand closes around that point and the
/// thing stands as drawn, or leans by the point's <c>data-tilt</c>. A child's hand takes "ChildGrip", if there is one.
/// </summary>
static class Grip
{
    public const string Name = "Grip", ChildName = "ChildGrip";

    static readonly string[] written = ["holdX", "holdY", "holdAngle", "holdChildX", "holdChildY", "holdChildAngle"];

    /// <param name="drawing">With its model.</param>
    /// <param name="path">The drawing's file.</param>
    public static void Write(PlacedRow placed, Figure drawing, string path, Action<string> error)
    {
        var row = (ItemData)placed.Row;
        if (!row.canHold) return;
        if (Find(drawing, Name, Matrix3x2.Identity) is not { } grip)
        {
            if (Find(drawing, ChildName, Matrix3x2.Identity) != null) error($"{path}: there is a '{ChildName}' but no '{Name}'; add one for grown-ups");
            return;
        }
        foreach (var field in written.Where(placed.Given.Contains))
            error($"{placed.Place}: '{field}' is worked out from the '{Name}' in {path}; take it out of the row");

        // The hands are mirror images, so a thing whose grip is at one side has to be mirrored in one of them. The shift
        // of a model that is turned far moves the grip aside, too.
        var childGrip = Find(drawing, ChildName, Matrix3x2.Identity) ?? grip;
        var (adult, child) = (Turned(grip, isChild: false), Turned(childGrip, isChild: true));
        var isLopsided = adult.At.X != 0 || child.At.X != 0;
        if (isLopsided && !placed.Given.Contains(nameof(row.holdFlip))) row.holdFlip = FlipOf(row, reachesRight: MiddleOf(drawing) >= grip.At.X);
        if (isLopsided && row.holdFlip == ItemData.HOLD_FLIP.Normal)
            error($"{placed.Place}: the '{Name}' in {path} isn't at x 0 or is turned far, so one hand has to mirror the thing; take 'holdFlip' out of the row");
        row.holdNeedResetDir |= isLopsided;
        row.canHoldChild = true;
        (row.holdX, row.holdY, row.holdAngle) = InHand(adult.At, adult.Angle);
        (row.holdChildX, row.holdChildY, row.holdChildAngle) = InHand(child.At, child.Angle);

        (Vector2 At, short Angle) Turned(Point point, bool isChild)
        {
            if (!float.TryParse(point.Figure["tilt"] ?? "0", CultureInfo.InvariantCulture, out var tilt))
                error($"{path}:{point.Figure.Source.Line()}: data-tilt is '{point.Figure["tilt"]}'; it should be a number of degrees");
            var pose = PoseOf(row, isChild);
            var turn = (pose.IsMirrored ? 1 : -1) * (tilt + pose.Upper + pose.Lower) - HoldPose.TakePointAngle;
            var angle = (short)MathF.Round(MathF.IEEERemainder(turn, 360));
            return (point.At + ModelShift(angle), angle);
        }

        (float, float, short) InHand(Vector2 at, short angle)
        {
            if (row.holdFlip == ItemData.HOLD_FLIP.LeftFlip) at.X = -at.X;
            var hold = -Vector2.Transform(at, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
            return (hold.X, hold.Y, angle);
        }

        // The game shifts the model of an item that it takes to be lying, by the model's box: BaseItem.CalculateModelOffset.
        Vector2 ModelShift(int angle)
        {
            if (Math.Abs(angle) <= 60) return Vector2.Zero;
            var model = drawing.Figures.First(figure => figure.Name == ItemDrawings.Model);
            var drawnAt = ToUnits(model.Place.Position);
            if (Math.Abs(angle) == 180) return new(0, -2 * drawnAt.Y);
            if (model.Guides.Find(guide => guide.Kind == GuideKind.Box) is not { } box)
            {
                error($"{path}: item '{row.id}' is turned far in the hand, and is then measured by its box; draw a <rect data-guide=\"solid\"> around it");
                return Vector2.Zero;
            }
            var half = box.Size / 2 / Painter.PixelsPerUnit;
            return new(Math.Sign(angle) * half.X - ToUnits(box.Center).X - drawnAt.X, -half.Y);
        }
    }

    static HoldPose PoseOf(ItemData row, bool isChild) =>
        row.holdType == ItemData.HOLD_TYPE.Upright ? HoldPose.AtRest(isChild) : HoldPose.Of(row.holdHandState, isChild);

    /// <summary>The thing reaches from its grip away from the body, or over to the other hand if it needs both.</summary>
    static ItemData.HOLD_FLIP FlipOf(ItemData row, bool reachesRight)
    {
        var isAsDrawnAtTheRight = reachesRight != HoldPose.NeedsBothHands(row.holdHandState);
        return isAsDrawnAtTheRight == PoseOf(row, isChild: false).IsMirrored ? ItemData.HOLD_FLIP.LeftFlip : ItemData.HOLD_FLIP.RightFlip;
    }

    /// <summary>The x of the middle of the drawing's viewBox, as nothing is painted here.</summary>
    static float MiddleOf(Figure drawing) => Placement.Numbers(drawing.Source.Get("viewBox") ?? "") is [var left, _, var width, _]
        ? (left + width / 2 - Placement.Numbers(drawing["origin"] ?? "").FirstOrDefault()) / Painter.PixelsPerUnit : 0;

    /// <summary>A thing that is drawn inside this one, such as an apple in a book, may have a grip too: this one's own comes first.</summary>
    static Point? Find(Figure figure, string name, Matrix3x2 place) => figure.Name == name
        ? new(figure, ToUnits(place.Translation))
        : figure.Figures.OrderBy(below => below.Name != name).Select(below => Find(below, name, below.Place.ToMatrix() * place)).FirstOrDefault(found => found != null);

    static Vector2 ToUnits(Vector2 pixels) => new Vector2(MathF.Round(pixels.X, 1), -pixels.Y) / Painter.PixelsPerUnit;

    /// <param name="At">From the thing's 0,0, in units, y up.</param>
    sealed record Point(Figure Figure, Vector2 At);
}
