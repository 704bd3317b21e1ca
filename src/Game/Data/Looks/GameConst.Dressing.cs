using static Brambletown.Game.WordLists;

namespace Brambletown.Game;

// What garments do to each other when somebody dresses. The numbers are those of the items: 42 is "tops42".
public static partial class GameConst
{
    /// <summary>Tops that take off the pants and the shoes.</summary>
    public static readonly int[] NULL_PANTS_SHOES_TOPS = Numbers(
        """
        42 43 54 155-159 186 187 192-194 203 204 218-220 240 246 250-256 307 309 390 391 408 518 532 546 557
        835-837
        """);

    /// <summary>Tops that take off the pants.</summary>
    public static readonly int[] NULL_PANTS_TOPS = Numbers(
        """
        5 12 18 19 23 31 33 37 46-48 52 53 55-57 61 62 80 82 83 85-87 89 90 94 95 105-110 112 121 125-128 140
        143 144 147-150 152 195 196 200 215 217 227 228 236 239 259 313 314 320 321 328-337 378 381 385 386 415
        435-444 468 469 472 481 486 488 490-492 496 504 510 511 513-516 519 523 530 531 533 534 537-539 542-545
        553-556 558 560-562 571-573 577 578 580-582 603 612 622-624 627-646 648 649 662 665 677 696 699 704-706
        708 709 712 717-720 727-729 765 767 776 779-782 785 793-796 799 802 806-831
        """);

    /// <summary>Pants that take off the shoes.</summary>
    public static readonly int[] NULL_SHOES_PANTS = Numbers(
        "5 86 88-90 99 100 106-108 141-145 149 150 156-160 192 195 221-223 235-237 243-246");

    /// <summary>Pants that take off the top.</summary>
    public static readonly int[] NULL_TOPS_PANTS = Numbers("99 100");

    /// <summary>Pants that cover both legs.</summary>
    public static readonly int[] HIDE_LEG_PANTS = Numbers("190 191");

    /// <summary>Pants that cover the right lower leg. There are none at present.</summary>
    public static readonly int[] HIDE_RIGHT_LEG_PANTS = [];

    /// <summary>Pants tucked into the shoes.</summary>
    public static readonly int[] SHOES_FRONT_PANTS = Numbers("5 86 88 107 198 221-223 278 279");

    /// <summary>Children's outfits that cover the legs.</summary>
    public static readonly int[] CHILD_HIDE_LEG_CLOTHINGS = Numbers("25 26 43 27 34");

    /// <summary>Tops, pants and shoes that glow in the dark.</summary>
    public static readonly int[] SHINE_TOPS = Numbers("493 494");
    public static readonly int[] SHINE_PANTS = Numbers("278 279");
    public static readonly int[] SHINE_SHOES = Numbers("215 216");

    /// <summary>Hair that sits a little higher on a child.</summary>
    public static readonly int[] CHILD_NORMAL_Y_HAIRS = Numbers("33 112 206 229-232");
}
