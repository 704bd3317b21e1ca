namespace Brambletown.Game;

// The finger lets go: who takes the item?
public partial class BaseItem
{
    /// <summary>Asks everybody whom it touches, in a fixed order, and falls where nobody takes it.</summary>
    public virtual void CheckColls()
    {
    }

    // A kind's own way to end, at three points of the order. True: it has taken care of the item.

    public virtual bool ScriptCheckCollsStart() => false;

    public virtual bool ScriptCheckCollsMiddle() => false;

    public virtual bool ScriptCheckCollsEnd() => false;

    public BaseItem? CheckEat() => null;

    public virtual void EatThings(BaseItem item) { }

    public virtual void BeEaten(BaseItem eater)
    {
    }

    public bool CheckHoldInHand() => false;

    /// <summary>Throws it away, if that is a bin which takes it.</summary>
    public bool CheckIsDestroy(BaseItem? bin, int collType) => false;

    public virtual void PlayDestroyShakeAnim() { }

    public virtual void PlayDestroySound() { }

    public float GetPutFaceY(BaseItem? parentItem) => 0;

    public float GetPutHeadX() => 0;

    public float GetPutHeadY() => 0;

    public int GetPutHeadAngle() => 0;
}
