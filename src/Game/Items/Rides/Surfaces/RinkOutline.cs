namespace Brambletown.Game;

/// <summary>
/// The edges of a <see cref="SkatingRinkItem"/>, in units from the 0,0 of its "Platform". A range is the least and the largest
/// value. This base has no room at all, and holds a glider at 0,0.
/// </summary>
class RinkOutline
{
    public static RinkOutline Of(SkatingRinkItem.PathType pathType, int lineIndex) => pathType switch
    {
        SkatingRinkItem.PathType.SkatingRink => lineIndex == 1 ? new Lopsided() : new Wide(),
        SkatingRinkItem.PathType.CollisionField => new Tiers(),
        SkatingRinkItem.PathType.Billiards => new Table(),
        SkatingRinkItem.PathType.IceSurface1 => new Capped(),
        SkatingRinkItem.PathType.IceSurface2 => new Strip(),
        _ => new RinkOutline(),
    };

    public virtual Vector2 XRange(Glider at) => Vector2.Zero;

    public virtual Vector2 YRange(Glider at) => Vector2.Zero;

    /// <summary>Where a glider is put that has just been stopped by a side.</summary>
    public virtual float YAtWall(Glider at)
    {
        var range = YRange(at);
        return Math.Clamp(at.Y, range.X, range.Y);
    }

    public virtual bool IsInPocket(Glider at, float width) => false;

    /// <summary>Where something stands, and how far it reaches to each side.</summary>
    public readonly record struct Glider(float X, float Y, float LeftRange, float RightRange)
    {
        public float Left => X - LeftRange;

        public float Right => X + RightRange;

        /// <summary>The range of x that keeps all of it between two lines.</summary>
        public Vector2 Between(float left, float right) => new(left + LeftRange, right - RightRange);

        public bool ReachesBeyond(float halfWidth) => Left < -halfWidth || Right > halfWidth;
    }

    /// <summary>The large rink, whose sides slant inward toward the back.</summary>
    sealed class Wide : RinkOutline
    {
        const float Near = 0.2f, Far = 3.58f, NearLeft = -11.23f, NearRight = 10.83f, FarLeft = -10.23f, FarRight = 9.83f;
        const float Slant = 0.2959f, SideDepth = 3.3f;

        public override Vector2 XRange(Glider at) => at.Y switch
        {
            < Near => at.Between(NearLeft, NearRight),
            >= Far => at.Between(FarLeft, FarRight),
            _ => at.Between(Slant * at.Y - 11.28918f, 10.88918f - Slant * at.Y),
        };

        public override Vector2 YRange(Glider at) => new(Near, YOfSide(at) ?? Far);

        public override float YAtWall(Glider at) => YOfSide(at) ?? Math.Clamp(at.Y, Near, Far);

        /// <summary>How far back it can go beside a slanting side; null between the two.</summary>
        static float? YOfSide(Glider at)
        {
            if (at.Left >= FarLeft && at.Right <= FarRight) return null;
            var room = at.Left < FarLeft ? at.Left - NearLeft : NearRight - at.Right;
            return Near + SideDepth * Math.Clamp(room, 0, 1);
        }
    }

    /// <summary>The floor of the bumper cars: both sides lean to the right.</summary>
    sealed class Lopsided : RinkOutline
    {
        const float Bend = 0.48f, Far = 3.23f, NearLeft = -7.95f, NearRight = 4.07f, FarLeft = -4.34f, FarRight = 6.725f;

        public override Vector2 XRange(Glider at) => at.Y switch
        {
            < 0 => at.Between(NearLeft, NearRight),
            < Bend => at.Between(1.125f * at.Y + NearLeft, 0.9375f * at.Y + NearRight),
            >= Far => at.Between(FarLeft, FarRight),
            _ => at.Between(1.11636f * (at.Y - Bend) - 7.41f, 0.8019f * (at.Y - Bend) + 4.52f),
        };

        public override Vector2 YRange(Glider at) => new(0, at.Left < NearLeft || at.Right > FarRight ? 0 : Far);

        public override float YAtWall(Glider at) => at.Left < NearLeft ? 0 : at.Right > FarRight ? Far : Math.Clamp(at.Y, 0, Far);
    }

    /// <summary>A pitch of three steps, each narrower than the one before it.</summary>
    sealed class Tiers : RinkOutline
    {
        public override Vector2 XRange(Glider at)
        {
            var half = at.Y <= 1.35f ? 8.65f : at.Y <= 2.5f ? 7.9f : 6.7f;
            return at.Between(-half, half);
        }

        public override Vector2 YRange(Glider at)
        {
            var reach = at.Left < -6.75f ? -at.Left : at.Right;
            return new(0, reach > 7.9f ? 1.3f : reach > 6.75f ? 2.45f : 3.3f);
        }

        public override float YAtWall(Glider at) => Math.Clamp(at.Y, 0, at.ReachesBeyond(7.95f) ? 1.25f : at.ReachesBeyond(6.75f) ? 2.45f : 3.25f);
    }

    /// <summary>A billiard table in perspective, with three pockets along the near edge and three along the far one.</summary>
    sealed class Table : RinkOutline
    {
        const float Far = 0.897f, NearHalf = 2.556f, FarHalf = 2.142f, Slant = 0.461538f, WidestBall = 0.46f;

        public override Vector2 XRange(Glider at)
        {
            var half = at.Y < 0 ? NearHalf : at.Y >= Far ? FarHalf : NearHalf - Slant * at.Y;
            return at.Between(-half, half);
        }

        public override Vector2 YRange(Glider at) => new(0, at.ReachesBeyond(NearHalf) ? 0 : Far);

        public override bool IsInPocket(Glider at, float width) => width <= WidestBall && at.Y switch
        {
            <= 0.1f => at.Right <= -2.27f || at.Left >= 2.27f || at is { Y: <= 0.055f, Left: >= -0.23f, Right: <= 0.23f },
            >= 0.854f => at.Right <= -1.816f || at.Left >= 1.797f || at is { Y: >= 0.882f, Left: >= -0.203f, Right: <= 0.21f },
            _ => false,
        };
    }

    /// <summary>A small sheet of ice with half an ellipse on its far edge.</summary>
    sealed class Capped : RinkOutline
    {
        const float Half = 0.965f, Depth = 0.23f, Cap = 0.07f;

        public override Vector2 XRange(Glider at)
        {
            if (at.Y < Depth) return at.Between(-Half, Half);
            if (at.Y > Depth + 2 * Cap) return at.Between(-0.02f, 0.02f);
            // Just beyond the cap there are no sides: the far edge turns the glider back.
            var share = (at.Y - Depth) / Cap;
            var half = share > 1 ? float.PositiveInfinity : Half * Arc(share);
            return new(-half, half);
        }

        public override Vector2 YRange(Glider at) => new(0, Depth + Cap * Arc(at.X / Half));

        /// <summary>The height of a circle of radius 1, and 0 beside it.</summary>
        static float Arc(float x) => MathF.Sqrt(MathF.Max(1 - x * x, 0));
    }

    /// <summary>A sliver of ice, on which things only go to and fro.</summary>
    sealed class Strip : RinkOutline
    {
        public override Vector2 XRange(Glider at) => at.Between(-0.42f, 0.42f);

        public override Vector2 YRange(Glider at) => new(0, 0.03f);
    }
}
