namespace Brambletown.Game;

/// <summary>
/// Small changes to nodes and sprites that may be missing: then nothing happens, and questions are answered with 0 or null.
/// All of them can be written behind the node: <c>door.SetLocalX(3)</c>.
/// </summary>
public static class QvTransform
{
    extension(Node? trans)
    {
        public void SetObjectActive(bool val)
        {
            if (trans.IsAlive()) trans.Active = val;
        }

        public void SetX(float x)
        {
            if (trans.IsAlive()) trans.SetXY(x, trans.Position.Y);
        }

        public void SetY(float y)
        {
            if (trans.IsAlive()) trans.SetXY(trans.Position.X, y);
        }

        public void SetXY(Vector2 pos)
        {
            // The depth is left alone: working it out anew would shift it by a hair and have the scene sorted for nothing.
            if (trans.IsAlive()) trans.SetLocalXY(trans.Parent?.PointToLocal(pos) ?? pos);
        }

        public void SetXY(float x, float y) => trans.SetXY(new(x, y));

        public void SetZ(double z)
        {
            if (trans.IsAlive()) trans.SetLocalZ(trans.Parent?.PointToLocal(trans.Position with { Z = z }).Z ?? z);
        }

        public void SetXYZ(Vector3 pos)
        {
            if (trans.IsAlive()) trans.Position = pos;
        }

        public void SetXYZ(float x, float y, double z) => trans.SetXYZ(new(x, y, z));

        public void SetLocalX(float x)
        {
            if (trans.IsAlive()) trans.LocalPosition = trans.LocalPosition with { X = x };
        }

        public void SetLocalY(float y)
        {
            if (trans.IsAlive()) trans.LocalPosition = trans.LocalPosition with { Y = y };
        }

        public void SetLocalZ(double z)
        {
            if (trans.IsAlive()) trans.LocalPosition = trans.LocalPosition with { Z = z };
        }

        public void SetLocalXY(Vector2 position)
        {
            if (trans.IsAlive()) trans.LocalPosition = new(position, trans.LocalPosition.Z);
        }

        public void SetLocalXY(float x, float y) => trans.SetLocalXY(new(x, y));

        public void SetLocalPosition(Vector3 pos)
        {
            if (trans.IsAlive()) trans.LocalPosition = pos;
        }

        public void SetLocalXYZ(float x, float y, double z) => trans.SetLocalPosition(new(x, y, z));

        public void SetLocalScaleXYZ(float x, float y, float z)
        {
            if (trans.IsAlive()) trans.LocalScale = new(x, y, z);
        }

        public void SetLocalScale(float val) => trans.SetLocalScaleXYZ(val, val, val);

        /// <summary>Despite its name, the local scale.</summary>
        public void SetLossyScale(float val) => trans.SetLocalScale(val);

        public void SetLocalScaleXY(float x, float y)
        {
            if (trans.IsAlive()) trans.LocalScale = new(x, y, trans.LocalScale.Z);
        }

        public void SetLocalScaleXY(float val) => trans.SetLocalScaleXY(val, val);

        public void SetLocalScaleX(float val)
        {
            if (trans.IsAlive()) trans.LocalScale = trans.LocalScale with { X = val };
        }

        public void SetLocalScaleY(float val)
        {
            if (trans.IsAlive()) trans.LocalScale = trans.LocalScale with { Y = val };
        }

        /// <summary>As large as this in the world, whatever the parents' scales are.</summary>
        public void SetLossyScaleXY(float x, float y)
        {
            if (trans.IsAlive()) trans.Scale = new(x, y, trans.Scale.Z);
        }

        public void SetLocalRotationZ(float z)
        {
            if (trans.IsAlive()) trans.LocalRotation = z;
        }

        public void SetRotationZ(float z)
        {
            if (trans.IsAlive()) trans.Rotation = z;
        }

        public void SetWorldRotationZ(float z) => trans.SetRotationZ(z);

        /// <summary>Turns its top toward a direction of the world. Unlike a rotation, that holds below mirrored parents too.</summary>
        public void PointTop(Vector2 direction)
        {
            if (!trans.IsAlive()) return;
            var angle = -MathUtil.CalTwoPointAngle(default, direction);
            trans.SeenRotation = trans.Scale.Y < 0 ? angle + 180 : angle;
        }

        /// <summary>Lets a picture or writing face the player also on what is mirrored, as in one of the hands.</summary>
        public void KeepReadable()
        {
            if (trans.IsAlive()) trans.SetLocalScaleX(MathF.CopySign(trans.LocalScale.X, trans.Parent?.Scale.X ?? 1));
        }

        /// <summary>Shows it as it is drawn (1) or mirrored (-1), as large as it is.</summary>
        public void Face(int dir)
        {
            if (trans.IsAlive()) trans.SetLocalScaleX(MathF.CopySign(trans.LocalScale.X, dir));
        }

        /// <summary>From 0 up to, but not including, 360.</summary>
        public float GetLocalRotationZ() => trans.IsAlive() ? trans.LocalRotation : 0;

        /// <summary>Shows a button pressed (its child "Down" or "On") or not ("Up" or "Off"). Any may be missing.</summary>
        public void SetBtnState(bool val)
        {
            (trans?.Find("Up") ?? trans?.Find("Off")).SetObjectActive(!val);
            (trans?.Find("Down") ?? trans?.Find("On")).SetObjectActive(val);
        }

        /// <summary>An empty child that lies at the world's origin, upright and unscaled.</summary>
        public Node? CreateNewNode(string name)
        {
            if (!trans.IsAlive()) return null;
            var made = new Node(name);
            made.SetParent(trans);
            return made;
        }

        public Node[]? GetChilds() => trans.IsAlive() ? trans.GetChildren() : null;

        /// <summary>The node itself and all below it, depth first, hidden ones included.</summary>
        public Node[]? GetAllChilds() => trans.IsAlive() ? [.. trans.GetTree()] : null;

        /// <summary>The first of that name among <see cref="GetAllChilds"/>: perhaps the node itself.</summary>
        public Node? GetChildByName(string childName) => trans.IsAlive() ? trans.FindInTree(childName) : null;
    }

    extension(Renderer? sprite)
    {
        public void SetSpriteColor(Color val)
        {
            if (sprite.IsAlive()) sprite.Color = val;
        }

        public void SetSpriteAlpha(float val)
        {
            if (sprite.IsAlive()) sprite.Color = sprite.Color.WithAlpha(val);
        }
    }
}
