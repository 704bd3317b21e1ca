/*
 * Steps a saved mode from 0 to 3 and round to 0 with each tap. Taps and ResetState both go through
 * SetBtnState. It stores the mode, hands this button to the scene's dryer if there is one, and
 * lights the matching lamp.
 */
namespace Brambletown.Game;

/// <summary>The switch of the place's <see cref="PetDryerItem"/>. Taps go through three modes, each with its own lamp, and off.</summary>
[Saves(AttributeName.STATE), Needs("Model/BtnLight1", "Model/BtnLight2", "Model/BtnLight3")]
public class PetDryerBtnItem : BaseItem
{
    public enum State { None, ModelA, ModelB, ModelC }

    const int StateCount = 4;

    public State state => (State)archiveData.state;

    public override void ResetState()
    {
        base.ResetState();
        SetBtnState((State)CheckedIndex(archiveData.state, StateCount));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetBtnState((State)((archiveData.state + 1) % StateCount));
    }

    public void SetBtnState(State val)
    {
        // Has to come first, because the dryer reads the mode from this button's state.
        archiveData.state = (int)val;
        (Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.PET_DRYER) as PetDryerItem)?.InitPetDryerState(this);
        for (var mode = 1; mode < StateCount; mode++) Child($"BtnLight{mode}").Active = mode == (int)val;
    }
}
