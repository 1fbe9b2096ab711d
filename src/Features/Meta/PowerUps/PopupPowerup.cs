/*
 * Lets the player pick power-ups from a list of cards and shows the picks in slots before a level.
 * Init builds the cards from the stored records, and a tap on a card changes its record, stores it
 * through PUDataAdapter and sends Picked. The slots' controller listens for that message and reads
 * the picks from the adapter again, so the two screens share no state but the stored records. A
 * tap on a slot opens the list.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The power-ups that the player owns; he takes up to three into his levels, and none is used up.</summary>
public sealed class PopupPowerup : BasePopup<PopupPowerup>
{
    public const string Picked = MessageID.ON_UPDATE_POWERUP_SELECT;

    private const float Dim = 0.95f;

    public Table UiTable = null!;
    public ScrollView uIScrollView = null!;
    public SceneObject itemElement = null!;
    public Label lnumberPowerupChoose = null!, lTitleSelectYourBuff = null!, lEmpty = null!;

    private readonly List<ElementItemPopupPowerup> _items = [];

    /// <summary>
    /// Setting the count also rewrites its label, so two picks read 2/3. OnClickItem tests this
    /// number against the limit, so it has to follow each change of a pick.
    /// </summary>
    public int NumberPoweupChoose
    {
        get;
        set => lnumberPowerupChoose.Text = $"{field = value}/{PowerupLook.MostPicked}";
    }

    public void Init()
    {
        var owned = PUDataAdapter.GetAllPuOutgame();
        lTitleSelectYourBuff.Object.Active = lnumberPowerupChoose.Object.Active = owned.Count > 0;
        (lEmpty.Object.Active, NumberPoweupChoose) = (owned.Count == 0, owned.Count(record => record.isChoosen));
        while (_items.Count < owned.Count) _items.Add(itemElement.Copy(UiTable.Object).Need<ElementItemPopupPowerup>());
        // Cards are kept and reused between openings. With five cards and three records, the last
        // two are hidden and not destroyed.
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].Object.Active = i < owned.Count;
            if (i < owned.Count) _items[i].SetData(owned[i], this);
        }
        uIScrollView.ResetPosition();
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        Init();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Dim));
    }
}

/// <summary>One power-up's card; a tap picks it or puts it back.</summary>
public sealed class ElementItemPopupPowerup : Behaviour
{
    public Picture sIcon = null!, sBgIcon = null!;
    public SceneObject sBgChoose = null!;
    public Label lTitle = null!, lDescription = null!;

    private PUOutgameData _record = new();
    private PopupPowerup _popup = null!;

    public void SetData(PUOutgameData record, PopupPowerup popup)
    {
        (_record, _popup, sBgChoose.Active) = (record, popup, record.isChoosen);
        if (PowerupLook.Of(record.name) is not { } look) return;
        (sIcon.Sprite, sBgIcon.Tint, lTitle.Text) = (look.Icon, Colour.Parse(look.CardColour), look.Title);
        lDescription.Text = LocalizationManager.GetTranslation("msg_powerup_outgame_" + look.Term)
            .Replace("%{value}", $"[FFA521] +{PowerupLook.ValueOf(record.name, record.maxLevel)}[-]");
    }

    public void OnClickItem()
    {
        // The limit stops only a new pick; a picked card can be put back even when the count is
        // full.
        if (!_record.isChoosen && _popup.NumberPoweupChoose >= PowerupLook.MostPicked)
        {
            // The count says why.
            Tweens.CompleteAll(_popup);
            // The shake belongs to the popup, so the call above ends one that is still running
            // before the next begins.
            _popup.lnumberPowerupChoose.Object.Shake(8, 0.3f).Real().For(_popup);
            return;
        }

        sBgChoose.Active = _record.isChoosen = !_record.isChoosen;
        _popup.NumberPoweupChoose += _record.isChoosen ? 1 : -1;
        // The record is stored before the message goes out, because listeners read the picks from
        // the adapter and would otherwise draw the old ones.
        PUDataAdapter.SetPuOutGame(_record);
        Messages.Send(PopupPowerup.Picked);
    }
}

/// <summary>The picked power-ups before a level.</summary>
public sealed class PopupPowerupPrepareControll : Behaviour
{
    public PopupPowerupPrepareElement[] popupPowerupPrepareElements = [];

    /// <summary>More could be picked.</summary>
    public SceneObject? sNotice;

    protected override void OnEnable()
    {
        // In a mode that does not show the boosts, nothing is drawn and no message is listened
        // for.
        if (!ModeRules.Now.ShowsChosenBoosts) return;
        // Owning two with one picked gives 1 < 2 and shows the notice; owning five with three
        // picked gives 3 < 3 and hides it. It is worked out here only, not after each pick.
        sNotice?.Active = PUDataAdapter.GetAllPuOutgameChoose().Count < Math.Min(PowerupLook.MostPicked, PUDataAdapter.GetAllPuOutgame().Count);
        Listen(PopupPowerup.Picked, _ => Fill());
        Fill();
    }

    private void Fill()
    {
        // Every slot is emptied first, since the loop below reaches only as many slots as there
        // are picks, and one that was put back would stay on show.
        foreach (var slot in popupPowerupPrepareElements) slot.ResetDataStart();
        foreach (var (slot, record) in popupPowerupPrepareElements.Zip(PUDataAdapter.GetAllPuOutgameChoose()))
            slot.SetData(record.name, PowerupLook.ValueOf(record.name, record.maxLevel));
    }
}

/// <summary>One of their three slots; a tap leads to the list.</summary>
public sealed class PopupPowerupPrepareElement : Behaviour
{
    public Label ltitle = null!, lValue = null!;
    public Picture sIcon = null!, sBG = null!;
    public SceneObject objEmpty = null!, objPowerup = null!;
    public PopupPowerupPrepareControll powerupPrepareControll = null!;

    public void ResetDataStart() => (objEmpty.Active, objPowerup.Active) = (true, false);

    public void SetData(powerupName name, string value)
    {
        // A name without a look leaves the slot empty, as ResetDataStart made it.
        if (PowerupLook.Of(name) is not { } look) return;
        (sIcon.Sprite, ltitle.Text, lValue.Text) = (look.Icon, look.SlotTitle, value);
        // Looks without a colour of their own for the slot use the card's.
        lValue.Tint = sBG.Tint = Colour.Parse(look.SlotColour ?? look.CardColour);
        (objEmpty.Active, objPowerup.Active) = (false, true);
    }

    public void OnClickButton()
    {
        if (PopupStageManager.isWaiting) return;
        powerupPrepareControll.sNotice?.Active = false;
        PopupRegistry.Current?.GetPopup<PopupPowerup>()?.ShowPopup();
    }
}
