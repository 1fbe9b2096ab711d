/*
 * Leads through a clan mail in two steps: first its kind, then its readers. A kind button sends
 * Tapped with its index, and OnClickContent turns that into typeContent. The next button runs
 * ShowSecondStep, which sends LoadedMyClan with the cached clan so that listTeamMail fills itself.
 * The list reports changed ticks through OnTicksChanged, bSend sends the request, and the news of
 * a sent mail leads back to the first step.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>A leader's mail to members, in two steps: what it says, and who gets it.</summary>
public sealed class PopupTeamMail : SubPopupTeam
{
    public static readonly News<int> Tapped = new(nameof(EventName.TeamMail.ClickContent));

    public const string CHECK = "UI5_Team_Checkbox_1", UNCHECK = "UI5_Team_Checkbox_0";

    private const int NoKind = -1;

    private static readonly Colour NotChosen = new(212 / 255f, 212 / 255f, 212 / 255f);

    public InfiniteListTeamMail listTeamMail = null!;
    public SceneObject lNoClanMember = null!, part1 = null!, part2 = null!;

    /// <summary>The first child of each is its picture, the last its highlight.</summary>
    public Button[] btnAction = [];

    public Button btnNextPart1 = null!, btnSend = null!;
    public Picture sSelectAll = null!;

    public bool isCheckAll { get; private set; }

    public int typeContent { get; private set; }

    public void OnClickContent(Message<int> message)
    {
        // Buttons count from 0 and types from 1: button 2 gives 3, TYPE_THREAT.
        typeContent = message.Data + 1;
        ShowChosen(message.Data);
    }

    public void ButtonCheckAll()
    {
        // Flips isCheckAll first; the next line reads the new value.
        ShowCheckAll(!isCheckAll);
        if (isCheckAll) listTeamMail.CheckAll();
        else listTeamMail.UnCheckAll();
    }

    /// <summary>Not everybody is ticked any more.</summary>
    public void CheckSelectAll() => ShowCheckAll(false);

    public void bSend()
    {
        // Needs at least one reader, a type from 1 to 6 and a connection; otherwise no mail is
        // sent.
        if (listTeamMail.Ticked is { Count: > 0 } list && typeContent is >= CSClanMailNotify.TYPE_ENCOURAGE and <= CSClanMailNotify.TYPE_WAR_NOTIFY
            && HomeWays.IsOnline())
            new CSClanMailNotify(typeContent, list).Send(false);
    }

    public void bBack() => PopupManager.Instance.HideTeamMailPopup();

    public override void OnClickBtnBack()
    {
        // From the second step back leads to the first; only from there does it do what the base
        // popup does.
        if (part2.ActiveInTree) ShowFirstStep();
        else base.OnClickBtnBack();
    }

    internal void OnTicksChanged() => btnSend.Usable = listTeamMail.Ticked.Count > 0;

    protected override void OnWake()
    {
        base.OnWake();
        // Each pass has its own i, so each button sends its own index.
        foreach (var (i, button) in btnAction.Index()) button.Clicked.Add(() => Messages.Send(Tapped, i));
        btnNextPart1.Clicked.Add(() => Run(ShowSecondStep()));
    }

    protected override void OnShown()
    {
        ShowFirstStep();
        // Without a clan there is nobody to write to: the popup tells so and leaves before it
        // starts to listen.
        if (CachePvp.clanInfo is not { } clan)
        {
            ClanRefusals.Tell(ScriptLocalization.msg_not_member_in_clan, seconds: 2);
            bBack();
            return;
        }
        (lNoClanMember.Active, typeContent) = (clan.totalMember < 2, CSClanMailNotify.TYPE_ENCOURAGE);
        Listen(Tapped, OnClickContent);
        Listen(SCClanMailNotify.News, _ => ShowFirstStep());
    }

    private void ShowFirstStep()
    {
        (part1.Active, part2.Active) = (true, false);
        ShowChosen(NoKind);
    }

    /// <summary>
    /// Sending starts disabled, since nobody is ticked yet.
    /// </summary>
    private IEnumerator ShowSecondStep()
    {
        (part1.Active, part2.Active, btnSend.Usable) = (false, true, false);
        // The frame between showing part2 and sending the news lets objects that wake with part2
        // start listening.
        yield return null;
        Messages.Send(ClanNews.LoadedMyClan, CachePvp.clanInfo, Object);
    }

    /// <summary>
    /// NoKind is -1 and matches no button, so all of them lose their highlight and the next button
    /// turns grey and unusable. The first step can't be left before a kind is tapped.
    /// </summary>
    private void ShowChosen(int index)
    {
        foreach (var (i, button) in btnAction.Index())
        {
            button.Selected = button.Object.Children[^1].Active = i == index;
            button.Object.Children[0].Need<Picture>().Tint = i == index ? Colour.White : NotChosen;
        }
        (btnNextPart1.Usable, btnNextPart1.Sprite) = index == NoKind ? (false, "UI5_SelectLevel_Btn_Grey") : (true, "UI5_SelectLevel_Btn_Blue");
    }

    private void ShowCheckAll(bool isChecked) => (isCheckAll, sSelectAll.Sprite) = (isChecked, isChecked ? CHECK : UNCHECK);
}
