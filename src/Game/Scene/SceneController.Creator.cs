namespace Brambletown.Game;

// The character creator needs its drawing and the people. The screen loads the one and the scene the other, side by side.
public sealed partial class SceneController
{
    CharacterCustomView? creator;

    /// <summary>None while it isn't open.</summary>
    public CharacterCustomView? characterCustomView => creator;

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="type">Where its back button leads: see <see cref="CharacterCustomView.SetBackData"/>.</param>
    /// <param name="id">The place to return to.</param>
    public void OCCharacterCustomView(bool val, int type = 0, int id = 0)
    {
        if (!val)
        {
            End(ref creator);
            return;
        }
        var view = Get(ref creator, static clr => new(clr));
        view.SetBackData(type, id);
        view.Open();
    }

    /// <summary>Called by the scene when all people can be made.</summary>
    public void OnCharacterCustomViewResLoaded()
    {
        if (characterCustomView == null) return;
        characterCustomView.isResLoaded = true;
        characterCustomView.InitView();
    }

    /// <summary>Called by the scene when the models that the creator has asked for later are there, or can't be had.</summary>
    public void OnCharacterCustomViewModelLoaded() => characterCustomView?.ItemModelLoaded();

    /// <summary>Called by the creator when it stands: the loading screen goes.</summary>
    public void OnCharacterCustomViewInitComplete() => OnPlaceEntered(new(LoadEvent.LOAD_COMPLETE));

    /// <summary>Its drawing or the people's is damaged, or something failed on the way: back to where the player came from.</summary>
    public void OnCharacterCustomViewFailed()
    {
        // Both may be, and the player may be on the way elsewhere already.
        if (whenCovered != null) return;
        Log.Error("The character creator can't be opened.");
        characterCustomView?.Leave();
        TellOfDamagedFiles();
    }

    void OpenCreator()
    {
        var (type, id) = sceneParms is [int backType, int place, ..] ? (backType, place) : (0, 0);
        OCCharacterCustomView(true, type, id);
        scene.InitCharacterCustomData();
    }
}
