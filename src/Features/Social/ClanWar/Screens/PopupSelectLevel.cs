/*
 * Prepares a fight of the clan war and asks the server to start it. Refresh copies the cached war
 * info into _info and redraws the page from it, on enabling and whenever new info arrives. The
 * rune buttons meet in Toggle, which changes _chosen, and ButtonStart gathers the ships and goes
 * through Ask. Ask holds sendStartKillBoss until a refusal, a renewed connection or the next
 * enabling releases it.
 */
namespace Quorvel.Game.Social;

/// <summary>The page before a fight of the war: one squad for a collection level, all three and a rune for a boss. The server opens the level.</summary>
public sealed partial class PopupSelectLevel : Behaviour
{
    private const float SecondsOfNotice = 1.6f;

    public SquadUI squadUI = null!;
    public HangarItemAcceptList listItem = null!;
    public Label lTitle = null!, lShips = null!, labelNotifiClickItem = null!;
    public SceneObject gWarDay = null!, panelPowerup = null!, gButtonNext = null!;

    /// <summary>The three things that can be taken along.</summary>
    public PopupPowerUp launchItems = null!;

    /// <summary>One for each of the six runes.</summary>
    public Picture[] spriteRunes = [];
    public Label[] numItemRunes = [];
    public SceneObject[] spriteBtnRunes = [];

    private ClanWarInfo _info = new();
    /// <summary>
    /// Index into _info.runes, or -1 for none. Enabling the page does not clear it;
    /// SetDataItemStart drops it when that rune has run out.
    /// </summary>
    private int _chosen = -1;
    /// <summary>
    /// Guards both kinds of start, that of a collection level as well as that of a boss.
    /// </summary>
    private bool sendStartKillBoss;
    private Routine? _hiding;

    private bool IsCollection => _info.phase == ClanWarInfo.Collection;

    private string Rune => _chosen < 0 ? "" : _info.runes[_chosen].name ?? "";

    public void Button_Rune1() => Toggle(0);

    public void Button_Rune2() => Toggle(1);

    public void Button_Rune3() => Toggle(2);

    public void Button_Rune4() => Toggle(3);

    public void Button_Rune5() => Toggle(4);

    public void Button_Rune6() => Toggle(5);

    public void ButtonStart()
    {
        SoundManager.PlayClickButton();
        // Collection sends the one ship of the squad on show. Other phases join the squads and
        // leave out empty places, used ships and repeats: 3, 0, 3, 7 with 7 already used sends
        // only 3.
        CachePvp.arrAirCraftChoose = IsCollection ? [squadUI.Data.AircraftType]
            : [.. squadUI.Datas.Select(squad => squad.AircraftType).Where(ship => ship != 0 && !listItem.ListUsed.Contains(ship)).Distinct()];
        // In the other phases a player who owns runes but chose none is asked to confirm first;
        // with no runes left the fight starts at once.
        if (IsCollection) Ask(() => new CSClanWarStartCollectionLevel(CachePvp.levelChoose, CachePvp.arrAirCraftChoose));
        else if (_chosen < 0 && _info.runes.Sum(rune => rune.amount) > 0) AskWithoutRune();
        else StartFight(Rune);
    }

    /// <summary>
    /// An unknown or missing name falls back to the first rune, so a slot always gets a sprite,
    /// while the description below falls back to an empty text.
    /// </summary>
    public static string GetSpriteName(string? rune) => (WarRune.Of(rune) ?? WarRune.All[0]).ChoiceSprite;

    public static string GetDescriptionFromRune(string? rune) => WarRune.Of(rune)?.Describe() ?? "";

    public void ShowNotifiClickUseItem(string text)
    {
        // Without this the timer of an earlier notice would hide the new one too soon.
        Stop(_hiding);
        (labelNotifiClickItem.Text, labelNotifiClickItem.Object.Active) = (text, true);
        _hiding = Run(HideNotifiClickItem());
    }

    protected override void OnEnable()
    {
        Listen(ClanWarFight.Refused, OnRefused);
        Listen(nameof(EventName.ClanWar.ClanWarGetInfo), _ => Refresh());
        // A new day has another boss, and its ships have rested.
        Listen(SecondTicker.NewDay, _ => Delay(1, AskForInfo, Clock.Real));
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, OnNewLine);
        (sendStartKillBoss, labelNotifiClickItem.Text) = (false, "");
        // Shows what is cached already; the info event above runs this again when an answer comes.
        Refresh();
    }

    private void Refresh()
    {
        // An empty info stands in when none has come, so the methods below need no null check on
        // it.
        _info = CachePvp.clanwarInfo?.info ?? new();
        var offersItems = IsCollection && Modes.ModeScreens.OffersPowerups;
        (gWarDay.Active, panelPowerup.Active, launchItems.Object.Active) = (!IsCollection, offersItems, offersItems);
        lTitle.Text = _info.phase switch { ClanWarInfo.Collection => ScriptLocalization.preparation, ClanWarInfo.WarDays => ScriptLocalization.title_war_day,
            _ => ScriptLocalization.endgame };
        lShips.Text = IsCollection ? ScriptLocalization.clan_war_choose_ships : ScriptLocalization.clan_war_choose_squads;
        SetDataItemStart();
        // The list is set before the squads, because CheckCanPlay, handed over in the next step,
        // reads listItem.ListUsed.
        listItem.SetClanList();
        squadUI.SetClanUI(_info.phase, CheckCanPlay);
    }

    private void SetDataItemStart()
    {
        if (IsCollection) return;
        // New info may have used up the chosen rune. It is dropped before the slots are drawn, or
        // ShowRune would show 0 - 1 = -1.
        if (_chosen >= 0 && Amount(_chosen) < 1) DisableRune();
        for (var i = 0; i < spriteRunes.Length; i++)
        {
            spriteRunes[i].Sprite = GetSpriteName(_info.runes.ElementAtOrDefault(i)?.name);
            ShowRune(i);
        }
    }

    private void CheckCanPlay(SquadData squad)
    {
        var problem = squad.AircraftType == 0 ? ScriptLocalization.msg_you_have_use_one_aircraft : listItem.ListUsed.Contains(squad.AircraftType)
            ? ScriptLocalization.msg_invalid_squad : "";
        // An empty text means no problem: it clears the message and is also what lets the next
        // button appear.
        squadUI.SetMessage(problem);
        gButtonNext.Active = problem.Length == 0;
    }

    /// <summary>
    /// A slot beyond the end of the list counts as 0, so Toggle refuses it like a rune that has run
    /// out.
    /// </summary>
    private int Amount(int slot) => _info.runes.ElementAtOrDefault(slot)?.amount ?? 0;

    private void Toggle(int slot)
    {
        if (Amount(slot) < 1)
        {
            ShowNotifiClickUseItem(ScriptLocalization.notifi_not_enough_resources);
            return;
        }
        // Has to be read before DisableRune clears _chosen, or a second click would choose the
        // rune again instead of releasing it.
        var wasChosen = _chosen == slot;
        DisableRune();
        if (wasChosen)
        {
            Stop(_hiding);
            // With the timer stopped nothing switches the label off, so its text is emptied
            // instead.
            labelNotifiClickItem.Text = "";
            return;
        }
        _chosen = slot;
        ShowRune(slot);
        ShowNotifiClickUseItem(GetDescriptionFromRune(Rune));
    }

    private void DisableRune()
    {
        var old = _chosen;
        // Cleared before the redraw, since ShowRune compares the slot with _chosen and would still
        // draw the old one as chosen.
        _chosen = -1;
        if (old >= 0) ShowRune(old);
    }

    /// <summary>
    /// The chosen slot shows what would be left: 3 owned reads 2 while chosen, and 3 again once
    /// released.
    /// </summary>
    private void ShowRune(int slot) => (spriteBtnRunes[slot].Active, numItemRunes[slot].Number) = (slot == _chosen, Amount(slot) - (slot == _chosen ? 1 : 0));

    private void AskWithoutRune() => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
        .SetContent(ScriptLocalization.label_notice, ScriptLocalization.title_you_have_not_selected_any_runes).SetBtnOK(() => StartFight(""), autoClose: true)
        .SetBtnCancel(null, autoClose: true);

    private void StartFight(string rune) => Ask(() =>
    {
        CachePvp.SetUseRune(rune);
        return new CSClanWarStartKillBoss(rune);
    });

    /// <summary>One request at a time: the answer opens the level, or gives the button back.</summary>
    private void Ask(Func<CSMessage> request)
    {
        if (sendStartKillBoss)
        {
            Notifier.Tell(ScriptLocalization.msg_please_wait_from_server, clickSuccess: false);
            return;
        }
        // Checked before the lock is set, so that being offline does not leave the page waiting
        // for an answer.
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) return;
        sendStartKillBoss = true;
        // The message is built only now, after both checks. A click that was turned away therefore
        // does not reach CachePvp.SetUseRune in StartFight.
        request().Send(false);
    }

    private void OnRefused(Message message) => sendStartKillBoss = false;

    /// <summary>What was asked on the last one is answered no more, and midnight may have passed without one.</summary>
    private void OnNewLine(Message message)
    {
        sendStartKillBoss = false;
        AskForInfo();
    }

    private static void AskForInfo() => new CSClanWarInfo().Send(false);

    private System.Collections.IEnumerator HideNotifiClickItem()
    {
        yield return Wait.RealSeconds(SecondsOfNotice);
        labelNotifiClickItem.Object.Active = false;
    }
}
