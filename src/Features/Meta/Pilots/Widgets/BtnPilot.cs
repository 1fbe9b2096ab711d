namespace Quorvel.Game.Meta;

/// <summary>A squad's pilot seat: in the hangar it leads to the pilots, in a profile it only shows.</summary>
public sealed partial class BtnPilot : Behaviour
{
    public SceneObject sLock = null!, sPilotNotEmpty = null!;
    public Picture sBG = null!, sPortrait = null!, sNationFlag = null!, sPlus = null!, sBGEmpty = null!;
    public Label lLevel = null!, lStar = null!;

    /// <summary>Its owner calls <see cref="NotAutoOnClick"/> in place of its own click.</summary>
    public bool notAutoOnClick;

    private Action? _clickAction;
    private int _tier = 1;

    /// <summary>That of the ship which the pilot would fly.</summary>
    public BtnPilot SetTier(int tier)
    {
        _tier = tier;
        return this;
    }

    public void Init(int squadIndex)
    {
        var isOpen = PilotDeals.AreOpen;
        Init(isOpen ? QuibCacheGame.GetOnePilotFromList(CacheGame.GetSquadData(squadIndex).PilotIndex) : null);
        sLock.Active = !isOpen;
        sPlus.Object.Active &= isOpen;
        if (isOpen) SetClickAction(() => PopupRegistry.Current?.GetPopup<PopupPilot>()?.SetData(squadIndex, this, _tier).ShowPopup());
        else SetClickAction(() => Gates.Pilots.Asks());
    }

    /// <summary>Another player's pilot may be one that this game does not know: the seat looks empty then.</summary>
    public void Init(PilotData? pilot)
    {
        var row = pilot == null ? null : PilotSheetSource.GetDictionary().GetValueOrDefault(pilot.id);
        (sBGEmpty.Alpha, sPlus.Object.Active, sPilotNotEmpty.Active) = row == null ? (1, true, false) : (0, false, true);
        if (pilot == null || row == null) return;
        (sBG.Sprite, sPortrait.Sprite, sNationFlag.Sprite) = (PilotAvatar.FrameOf(row.rarity), PilotAvatar.PortraitOf(row.id), PilotAvatar.FlagOf(row.nation));
        (lStar.Number, lLevel.Number) = (Math.Clamp(pilot.star, 0, 99), Math.Clamp(pilot.LevelAt(_tier), 0, 999));
        lLevel.Tint = _tier == 1 ? Colour.White : HangarItem.SecondTierColour;
    }

    public void SetClickAction(Action? action) => _clickAction = action;

    public void OnClick()
    {
        if (!notAutoOnClick && IsFree && HomeWays.IsOnline()) Act();
    }

    private static bool IsFree => !PopupStageManager.isWaiting && HomeWays.IsOn(HomeWays.Switches.popupPilot);

    private void Act()
    {
        SoundManager.PlayClickButton();
        _clickAction?.Invoke();
        if (PilotDeals.AreOpen && !OrrinCacheGame.IsTutorialCompleted(TutorialType.Pilot_Recruit)) TutorialManager.Instance?.ChangeWithoutClick();
    }
}
