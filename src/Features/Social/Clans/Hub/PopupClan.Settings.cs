/*
 * Covers founding a clan and changing the type and required level of one's own. Both forms share
 * isPrivateTeamType and levelRequired, which SetSettings writes to the two of them, while the old
 * values hold what the server last gave. A founder passes through bStart, bFinish and
 * OnCreatedClan. For an existing clan the arrows send nothing: going away calls AsksToSave, and
 * either answer ends in GoOn, which takes the player where they were heading.
 */
namespace Quorvel.Game.Social;

public sealed partial class PopupClan
{
    public SceneObject buttonStart = null!, buttonFinish = null!, buttonFinishDeactive = null!, confirmSaveChange = null!;
    public SceneObject bgChooseAvatar = null!, gridChooseAvatar = null!, avatarTemplate = null!;
    public TextInput inputName = null!;
    public Picture sAvatarClan = null!;

    /// <summary>In the form for a new clan, and in the header of the own one.</summary>
    public ClanStepper typeOfForm = null!, levelOfForm = null!, typeOfClan = null!, levelOfClan = null!;

    public Label lTeamTypeConfirm = null!, lRequiredLevelConfirm = null!;

    private List<Button> listButtonChooseAvatar = [];
    private bool isPrivateTeamType, oldIsPrivateTeamType;
    private int index, levelRequired, oldLevelRequired;
    private Navigation typeButtonClick;

    /// <summary>Where the player was going when asked whether to save.</summary>
    private enum Navigation { World = 1, Back = 2 }

    private int TypeToSend => isPrivateTeamType ? ClanInfo.Closed : ClanInfo.Open;

    public void bStart()
    {
        ShowForm(true);
        OfferFinish(true);
        SetSettings(isPrivate: false, level: 0);
    }

    public void bBackFinish() => ShowForm(false);

    public void bChooseAvatar() => bgChooseAvatar.Active = true;

    /// <summary>
    /// Marks one emblem and unmarks the others. The picture follows only in bAcceptAvatarClan,
    /// which reads index.
    /// </summary>
    public void DeactiveListButtonChoose(int avatar)
    {
        index = avatar;
        foreach (var (i, button) in listButtonChooseAvatar.Index())
            button.Selected = button.Object.Children[1].Active = button.Object.Children[2].Active = i == avatar;
    }

    public void bAcceptAvatarClan() => (sAvatarClan.Sprite, bgChooseAvatar.Active) = (ClanUtil.GetClanAvatar(index), false);

    public void bLeftType() => SetSettings(!isPrivateTeamType, levelRequired);

    /// <summary>
    /// With just two types, both arrows flip to the other one.
    /// </summary>
    public void bRightType() => bLeftType();

    /// <summary>
    /// Stepping below 0 is harmless, as SetSettings clamps the level.
    /// </summary>
    public void bLeftRequiredLevel() => SetSettings(isPrivateTeamType, levelRequired - ClanUtil.LevelStep);

    public void bRightRequiredLevel() => SetSettings(isPrivateTeamType, levelRequired + ClanUtil.LevelStep);

    /// <summary>
    /// Once the request is sent the button greys out until OnCreatedClan; if Send returns false the
    /// player can try again at once.
    /// </summary>
    public void bFinish() => OfferFinish(!ClanFounding.Send(new CSClanCreate(inputName.Text, index, TypeToSend, levelRequired)));

    public void OnCreatedClan(Message<ClanInfo?> message)
    {
        if (ClanFounding.TellOutcome(message) is not { } founded)
        {
            OfferFinish(true);
            return;
        }
        (ci, buttonTeamMail.Active, needReloadWorldClan) = (founded, true, true);
        HideMyClanTab();
    }

    public void SaveConfirmSaveChange()
    {
        // Name, avatar and introduction go along unchanged. The player moves on without waiting,
        // and OnEditedClan restores the old settings if the server refuses.
        if (ci != null) new CSClanEdit(ci.id, ci.name, ci.avatar, TypeToSend, levelRequired, ci.introduction).Send(false);
        GoOn();
    }

    public void DontSaveConfirmSaveChange()
    {
        SetSettings(oldIsPrivateTeamType, oldLevelRequired);
        GoOn();
    }

    public void OnEditedClan(Message<ClanInfo?> message)
    {
        confirmSaveChange.Active = false;
        ClanRefusals.Tell(message);
        // The server's values become the new base for comparison only on success.
        if (message is { Recipient: SCMessage.SUCCESS, Data: { } edited }) TakeSettings(edited);
        else SetSettings(oldIsPrivateTeamType, oldLevelRequired);
    }

    private bool AsksToSave(Navigation wanted)
    {
        typeButtonClick = wanted;
        // True means the question is open and the caller must stay put. A master who flips the
        // type and flips it back has the same pair as before and is not asked.
        return confirmSaveChange.Active = ClanRoles.IsMaster && (isPrivateTeamType, levelRequired) != (oldIsPrivateTeamType, oldLevelRequired);
    }

    private void GoOn()
    {
        confirmSaveChange.Active = false;
        if (typeButtonClick == Navigation.Back) Leave();
        else ShowWorldTab();
    }

    private void TakeSettings(ClanInfo clan)
    {
        // The old values are copied after SetSettings has clamped the level, so a level out of
        // range does not look like an unsaved change.
        SetSettings(clan.type == ClanInfo.Closed, clan.requiredLevel);
        (oldIsPrivateTeamType, oldLevelRequired) = (isPrivateTeamType, levelRequired);
    }

    private void SetSettings(bool isPrivate, int level)
    {
        (isPrivateTeamType, levelRequired) = (isPrivate, Math.Clamp(level, 0, ClanUtil.HighestRequiredLevel));
        // Both forms and the save question get the same texts, whichever of them is visible.
        typeOfForm.Value.Text = typeOfClan.Value.Text = lTeamTypeConfirm.Text = ClanUtil.TypeText(isPrivate);
        lRequiredLevelConfirm.Number = levelRequired;
        levelOfForm.Show(levelRequired, 0, ClanUtil.HighestRequiredLevel);
        levelOfClan.Show(levelRequired, 0, ClanUtil.HighestRequiredLevel);
    }

    private void ResetForm()
    {
        ShowForm(false);
        Hide(buttonFinish, buttonFinishDeactive, popupHaveToSetMaster);
        // Sets index to 0, which bAcceptAvatarClan on the next line turns into the picture.
        DeactiveListButtonChoose(0);
        bAcceptAvatarClan();
        buttonStart.Active = true;
    }

    private void ShowForm(bool isShown)
    {
        first.Active = !isShown;
        createClan.Active = isShown;
        buttonBackClan.Active = !isShown;
        buttonBackFinish.Active = isShown;
    }

    private void OfferFinish(bool isOffered) => (buttonFinish.Active, buttonFinishDeactive.Active) = (isOffered, !isOffered);
}

/// <summary>One emblem in the grid of <see cref="PopupClan"/>.</summary>
public sealed class ButtonChooseAvatarClan : Behaviour
{
    /// <summary>
    /// The place among its siblings serves as the avatar number, so the grid must keep the order of
    /// listButtonChooseAvatar.
    /// </summary>
    public void bChooseAvatar() => PopupClan.Instance?.DeactiveListButtonChoose(Object.IndexInParent);
}
