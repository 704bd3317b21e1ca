/*
 * Translates a CustomType into the matching getter or setter of a CharacterItem, so that code
 * handling parts of the body needs no switch of its own. Numbers and colours go separate ways: the
 * body has a colour but no number here, a tattoo a number but no colour. Nothing is stored or
 * checked; values pass straight between caller and character. The head preview, for one, reads
 * numbers and colours through it to copy a person's look.
 */
using static Brambletown.Game.CharacterCustomView;

namespace Brambletown.Game;

/// <summary>Somebody's skin, face, hair and clothes, by the creator's names for them.</summary>
static class CustomParts
{
    /// <summary>
    /// The using static above lets CustomType, which is nested in the view, stand here without its
    /// prefix.
    /// </summary>
    extension(CharacterItem character)
    {
        /// <summary>The number of a part of the face, of the hair or of a garment.</summary>
        public int GetPartId(CustomType type) => type switch
        {
            CustomType.Brow => character.GetBrowId(),
            CustomType.Eye => character.GetEyeId(),
            CustomType.Nose => character.GetNoseId(),
            CustomType.Mouth => character.GetMouthId(),
            CustomType.Feature => character.GetFeatureId(),
            CustomType.Tattoo => character.GetTattooId(),
            CustomType.Hair => character.GetHairId(),
            CustomType.Tops or CustomType.ChildClothing => character.GetTopsId(),
            CustomType.Pants => character.GetPantsId(),
            CustomType.Shoes => character.GetShoesId(),
            _ => 0,
        };

        /// <summary>Only for face and hair: garments are put on as items.</summary>
        public void SetPartId(CustomType type, int id)
        {
            // With no default case, a garment or BodyColor leaves the character as it was, without
            // an error. An id of 0 is handed on like any other number.
            switch (type)
            {
                case CustomType.Brow: character.SetBrowId(id); break;
                case CustomType.Eye: character.SetEyeId(id); break;
                case CustomType.Nose: character.SetNoseId(id); break;
                case CustomType.Mouth: character.SetMouthId(id); break;
                case CustomType.Feature: character.SetFeatureId(id); break;
                case CustomType.Tattoo: character.SetTattoo(id); break;
                case CustomType.Hair: character.SetHair(id); break;
            }
        }

        /// <summary>White for what has no colour to choose.</summary>
        public Color GetPartColor(CustomType type) => type switch
        {
            CustomType.BodyColor => character.GetBodyColor(),
            CustomType.Brow => character.GetBrowColor(),
            CustomType.Eye => character.GetEyeColor(),
            CustomType.Nose => character.GetNoseColor(),
            CustomType.Mouth => character.GetMouthColor(),
            CustomType.Feature => character.GetFeatureColor(),
            CustomType.Hair => character.GetHairColor(),
            _ => Color.White,
        };

        // Covers the same seven types as GetPartColor, so a colour that was read can be written
        // back. A new tintable part needs a case in both, or it reads as white and ignores what is
        // set.
        public void SetPartColor(CustomType type, Color color)
        {
            // Tattoo and garments match no case, so their colour is dropped silently.
            switch (type)
            {
                case CustomType.BodyColor: character.SetBodyColor(color); break;
                case CustomType.Brow: character.SetBrowColor(color); break;
                case CustomType.Eye: character.SetEyeColor(color); break;
                case CustomType.Nose: character.SetNoseColor(color); break;
                case CustomType.Mouth: character.SetMouthColor(color); break;
                case CustomType.Feature: character.SetFeatureColor(color); break;
                case CustomType.Hair: character.SetHairColor(color); break;
            }
        }
    }
}
