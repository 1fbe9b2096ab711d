/*
 * Shows something from a hangar shelf before and after its next rank, with the cards and gems this
 * takes, and carries the step out. A caller names the thing through Set and may leave a callback
 * through On. OnClickEvolve then asks HangarUpgrade.CanEvolve and either runs the Evolve coroutine
 * or lets Refuse tell what is missing. Closing the popup releases an offer that waited in
 * PopupEvolveSuccess.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Raises a ship, drone or wing by one rank: what it is now, what it becomes, and what that takes.</summary>
public sealed class PopupEvolve : BasePopup<PopupEvolve>
{
    /// <summary>
    /// Times both the shaking and the wait, so that Flash comes on as the shaking ends.
    /// </summary>
    private const float SecondsOfPower = 1.1f;

    public Picture Before = null!, After = null!, RankBefore = null!, RankAfter = null!;
    public Label Name = null!, HighestLevel = null!, Skill = null!, Cards = null!, Gems = null!;
    public Picture SkillIcon = null!;
    public Button btnEvolve = null!;
    public SceneObject Power = null!, Flash = null!;

    /// <summary>
    /// These starting values give ShowChange something to draw if OnEnable comes before Set.
    /// </summary>
    private HangarShelf _shelf = HangarShelf.Ships;
    private int _type = 1;
    private Action<Rank>? _rankCallback;

    /// <summary>Told the new rank.</summary>
    public PopupEvolve On(Action<Rank> rankCallback)
    {
        _rankCallback = rankCallback;
        return this;
    }

    public PopupEvolve Set(HangarShelf shelf, int type)
    {
        (_shelf, _type) = (shelf, type);
        ShowChange();
        return this;
    }

    public void OnClickEvolve()
    {
        // Drops taps during a wait; a second one while Evolve still plays its effects could
        // otherwise pay for another rank.
        if (PopupStageManager.isWaiting) return;
        if (HangarUpgrade.CanEvolve(_shelf, _type)) Run(Evolve());
        else Refuse();
    }

    protected override void OnEnable()
    {
        (Power.Active, Flash.Active) = (false, false);
        ShowChange();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        PopupEvolveSuccess.ShowPendingOffer();
    }

    private IEnumerator Evolve()
    {
        // Released when the coroutine ends, after the last redraw.
        using var held = PopupStageManager.Lock();
        // Paid and saved first: what follows is only the show.
        HangarUpgrade.Evolve(_shelf, _type);
        Sound.Play("Evolve");
        Power.Active = true;
        _ = Before.Object.Shake(10, SecondsOfPower).Real();
        yield return Wait.RealSeconds(SecondsOfPower);
        (Power.Active, Flash.Active) = (false, true);
        // The rank was raised before the wait, so reading it back here yields the new one.
        _rankCallback?.Invoke(_shelf.RankOf(_type));
        Messages.Send("M_OnEvolveSuccessed");
        ShowChange();
    }

    private void Refuse()
    {
        var (cards, _, _) = _shelf.PriceOfRank(_shelf.RankOf(_type) + 1);
        var (own, general) = _shelf.CardsOf(_type);
        Sound.Play("Denied");
        // Enough cards leaves the gems as what is short. When both are short, only the cards are
        // spoken of.
        if (own + general >= cards)
        {
            ReuseFunctions.NotEnoughGem();
            return;
        }
        Notifier.Tell(ScriptLocalization.notifi_not_enough_card, clickSuccess: false);
        // Each shelf is one shared instance, so comparing references tells the kind.
        var kind = _shelf == HangarShelf.Ships ? ItemTypeEnum.Aircraft : _shelf == HangarShelf.Drones ? ItemTypeEnum.Drone : ItemTypeEnum.Wing;
        ReuseFunctions.ShowEvolvePackIfNeed($"{new HangarUnit(kind, _type).Card}");
    }

    private void ShowChange()
    {
        var rank = _shelf.RankOf(_type);
        // The top rank has no next one to price, so what was drawn last stays.
        if (rank >= Rank.X6) return;
        var (cards, gems, highest) = _shelf.PriceOfRank(rank + 1);
        var (own, general) = _shelf.CardsOf(_type);
        Name.Text = _shelf.NameOf(_type);
        (Before.Sprite, After.Sprite) = (_shelf.PictureOf(_type, rank), _shelf.PictureOf(_type, rank + 1));
        (RankBefore.Sprite, RankAfter.Sprite) = ($"rank_{(int)rank}", $"rank_{(int)rank + 1}");
        HighestLevel.Text = ScriptLocalization.popup_evolve_maximum_upgrade_des.Replace("%{number}", $"[5CFF7A]{highest}[-]");
        ShowSkill(_shelf.SkillOfRank(_type, rank + 1));
        // Both sorts of cards are added up because HangarUpgrade.Evolve lets general ones fill the
        // gap.
        Show(Cards, own + general, cards);
        Show(Gems, CacheGame.GetTotalGem(), gems);
    }

    private void ShowSkill(int[] skill)
    {
        Skill.Text = skill.Length == 0 ? "" : WordsOf(skill);
        SkillIcon.Object.Active = skill.Length > 0;
        if (skill.Length > 0) SkillIcon.Sprite = $"Skill_{skill[0]}";
    }

    /// <summary>A number below zero stands for the name of another skill.</summary>
    private static string WordsOf(int[] skill)
    {
        var text = LocalizationManager.GetTranslation($"info_skill_{skill[0]}");
        // Entry 0 is the skill's number and entry i fills %{num_i}. With [12, 30, -7], %{num_1}
        // becomes 30 and %{num_2} the part of skill 7's text before its colon.
        for (var i = 1; i < skill.Length; i++)
            text = text.Replace($"%{{num_{i}}}", skill[i] < 0 ? LocalizationManager.GetTranslation($"info_skill_{-skill[i]}").Split(':')[0] : $"{skill[i]}");
        return text;
    }

    private static void Show(Label label, int held, int needed)
    {
        label.Text = $"{held:N0}/{needed:N0}";
        label.Tint = held >= needed ? Colour.White : Colour.Parse("FF8A8A");
    }
}
