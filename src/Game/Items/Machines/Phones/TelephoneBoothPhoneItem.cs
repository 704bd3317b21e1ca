namespace Brambletown.Game;

/// <summary>The receiver of a telephone box: a thing like any other.</summary>
public class TelephoneBoothPhoneItem : BaseItem;
