using System.Globalization;

namespace Brambletown.Game;

/// <summary>A good in its cell. Each tap orders one more, up to three or as long as there is room, and then none again.</summary>
sealed class DeliveryViewItemBtn
{
    const int MAX_NUM = 3;

    public readonly Node trans;

    readonly Image bg, icon;
    readonly Node numTrans;
    readonly Label txtNum;

    /// <param name="trans">A copy of the template.</param>
    /// <param name="hasRoom">Whether one more may be ordered.</param>
    /// <param name="onChange">Called after each tap.</param>
    public DeliveryViewItemBtn(Node trans, Func<bool> hasRoom, Action onChange)
    {
        this.trans = trans;
        bg = trans.Find("BG")!.GetComponent<Image>()!;
        icon = trans.Find("Icon")!.GetComponent<Image>()!;
        numTrans = trans.Find("Num")!;
        txtNum = numTrans.Find("Text")!.GetComponent<Label>()!;
        trans.MakeButton(() =>
        {
            var canOrder = hasRoom();
            if (!canOrder && num == 0) AudioManager.Instance.PlaySound(AudioConst.ERROR);
            SetNum(canOrder ? num + 1 : 0);
            onChange();
        }, pressedScale: 1.1f);
    }

    public DeliveryData data { get; private set; } = null!;

    /// <summary>How many are ordered.</summary>
    public int num { get; private set; }

    public void Init(DeliveryData data, Sprite? picture, Sprite? background)
    {
        this.data = data;
        trans.Name = data.itemId;
        icon.Show(picture);
        bg.Show(background);
        SetNum(0);
    }

    public void SetNum(int val)
    {
        num = val > MAX_NUM ? 0 : val;
        numTrans.Active = num > 0;
        txtNum.Text = num.ToString(CultureInfo.InvariantCulture);
    }
}
