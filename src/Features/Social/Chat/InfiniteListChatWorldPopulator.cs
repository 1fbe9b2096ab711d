using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The lines of one room: its history when it is shown, then each new line.</summary>
public partial class InfiniteListChatWorldPopulator : RecordList<Chat, InfiniteItemChatWorld>
{
    // The rooms' lists log it, too, after a translation.
    protected const string LoadPrivate = "LOAD PRIVATE";

    private const int LinesAfterTrim = 200;

    // From here on the reader counts as following the talk.
    private const float NearEnd = 0.97f;

    public int roomType = Chat.World;

    /// <summary>The lines that the service has now, and since when.</summary>
    private readonly Dictionary<Chat, double> _translating = [];

    /// <summary>Oldest first.</summary>
    public List<Chat> listChatClan => originalData;

    public bool IsLoading => Status?.Look == ListLook.Loading;

    protected override void OnWake() => (Status ??= Object.GetInChildren<ListStatus>(alsoInactive: true))?.Retried.Add(Join);

    protected override void OnEnable()
    {
        Listen(ChatNews.LoadedChatError, OnLoadChatError);
        Listen(ChatNews.ReloadChatByTranslate, ReloadedChatByTranslate);
        Listen(SCBlockUser.News, _ =>
        {
            if (Count > 0) RefreshPool(reloadByTranslate: true);
        });
        // The server forgets who is in a room when a line ends. A list without lines asks by itself.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            if (Status is not { Look: ListLook.Loading or ListLook.NoConnection }) Join();
        });
        _translating.Clear();
        SetOriginalData([]);
        ShowLoading();
        ListenForLines();
        Log.Info("AddListener");
        Join();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Log.Info("RemoveListener");
    }

    /// <summary>Lays all lines out anew and goes to the newest; after a translation it stays where it is, at the end too.</summary>
    public void RefreshPool(bool reloadByTranslate)
    {
        NoteRefresh(reloadByTranslate);
        if (!reloadByTranslate)
        {
            InitTableView(listChatClan, start: listChatClan.Count);
            return;
        }
        // A translation, or a line that can be read again, may be longer than what was there.
        var wasAtEnd = IsAtEnd;
        UpdateTableView(listChatClan);
        if (wasAtEnd) ScrollToEnd();
    }

    /// <summary>Nothing is on its way, and nothing stands in for the rows.</summary>
    public void HideLoading()
    {
        if (IsLoading) Status!.Show(ListLook.Rows);
    }

    public void HideOptionChat()
    {
        foreach (var row in Rows) (row as InfiniteItemChatWorld)?.HideMenus();
    }

    internal double? TranslatingSince(Chat line) => _translating.TryGetValue(line, out var since) ? since : null;

    /// <summary>The list waits for the answer: by then the row may show another line, or have been filled anew for an earlier translation.</summary>
    internal void Translate(Chat line)
    {
        if (_translating.TryAdd(line, Time.RealNow)) _ = Run(IETranslatePylo(line));
    }

    protected virtual void ListenForLines()
    {
        Listen(ChatNews.LoadedChat, LoadedChat);
        Listen(SCClanChat.News, OnInputChatSubmit);
    }

    protected virtual void Join() => new CSClanJoinChat(roomType).Send(false);

    private void LoadedChat(Message<List<Chat>?> message)
    {
        Log.Info("vao day");
        if (message.Recipient == roomType)
        {
            Messages.Send(ClanNews.ShowButtonRequestChat, 0, Object);
            Load((message.Data ?? []).Where(line => line.contentType == Chat.CONTENT_TYPE_CHAT));
        }
        Log.Info("----------Chat loaded");
    }

    private void OnInputChatSubmit(Message<SCClanChat> message)
    {
        // A request for cards is for the clan's own screens.
        if (message.Data.chat is not { contentType: Chat.CONTENT_TYPE_CHAT } line || line.type != roomType) return;
        line.TrimEndline();
        Add(line);
    }

    protected virtual void ReloadedChatByTranslate(Message<string> message)
    {
        Log.Info(LoadPrivate);
        var index = message.Data.Length > 4 && int.TryParse(message.Data.AsSpan(4), out var number) ? number : 0;
        Log.Info($"{index}");
        var isFarDown = index >= LinesAfterTrim;
        if (isFarDown) SetOriginalData(listChatClan.TakeLast(LinesAfterTrim));
        RefreshPool(reloadByTranslate: !isFarDown);
    }

    /// <summary>Goes to the newest line. After a broken line, who has scrolled up to older ones stays with them.</summary>
    protected void Load(IEnumerable<Chat> lines)
    {
        var read = IsAtEnd ? null : listChatClan[FirstInView].id;
        SetOriginalData(lines);
        foreach (var line in listChatClan) line.TrimEndline();
        NoteRefresh(reloadByTranslate: false);
        var place = read == null ? -1 : listChatClan.FindIndex(line => line.id == read);
        InitTableView(listChatClan, start: place < 0 ? listChatClan.Count : place);
    }

    /// <summary>Who has scrolled up to older lines stays there while others write.</summary>
    protected void Add(Chat line)
    {
        var oldScrollBar = IsAtEnd ? 1 : Scroll.DragAmount.Y;
        Append(line);
        GetItemByDataIndex(Count - 2)?.RepositionAfterAdd();
        if (line.IsOwn || oldScrollBar >= NearEnd) ScrollToEnd();
    }

    protected override void Fill(InfiniteItemChatWorld row, Chat line, int index)
    {
        row.roomType = roomType;
        row.SetPadding((int)padding);
        row.SetData(line, index > 0 ? listChatClan[index - 1] : null);
    }

    private static void NoteRefresh(bool reloadByTranslate) => Log.Info($"----------Chat Refresh pool: {reloadByTranslate}");

    private IEnumerator IETranslatePylo(Chat line)
    {
        var asked = Translator.Instance.TranslateLine(line.content ?? "");
        yield return Wait.Until(() => asked.IsCompleted);
        _translating.Remove(line);
        if (asked.Result is not { Length: > 0 } translation)
        {
            Notifier.Tell(ScriptLocalization.chat_no_translation, clickSuccess: false);
            yield break;
        }
        line.content = CachePvp.Output(translation);
        Messages.Send(ChatNews.ReloadChatByTranslate, $"item{GetJumpIndexForItem(listChatClan.IndexOf(line))}", this);
    }

    private void OnLoadChatError(Message message)
    {
        if (message.Recipient == Chat.Clan && roomType == Chat.Clan) HideLoading();
    }
}

/// <summary>The lines of the open private conversation.</summary>
public sealed class InfiniteListChatPrivate : InfiniteListChatWorldPopulator
{
    /// <summary>The conversation menu has gone.</summary>
    public void FadeOutIfClickedConversation()
    {
        if (!InfiniteItemConversationPrivate.clickedConversation) return;
        InfiniteItemConversationPrivate.clickedConversation = false;
        // The lines that are there belong to another player.
        ShowLoading();
    }

    protected override void ListenForLines()
    {
        Listen(ChatNews.GetConversation, LoadedConversation);
        Listen(ChatNews.SendInbox, OnPrivateLine);
    }

    protected override void Join()
    {
        base.Join();
        if (PopupChatWorld.privateChatReceiverCode is { Length: > 0 } other) new CSGetConversation(PopupChatWorld.privateConversationId, other).Send(false);
    }

    private void LoadedConversation(Message<DBAccountConversation?> message)
    {
        Log.Info(LoadPrivate);
        Load(message.Data?.messages ?? []);
    }

    private void OnPrivateLine(Message<Chat?> message)
    {
        if (PopupChatWorld.privateChatReceiverCode is { Length: > 0 } other && message.Data is { type: Chat.Private } line
            && (line.IsOwn || line.code == other)) Add(line);
    }

    protected override void ReloadedChatByTranslate(Message<string> message)
    {
        Log.Info(LoadPrivate);
        RefreshPool(reloadByTranslate: true);
    }
}

public sealed class InfiniteSectionChatWorld : RecordSection;

public sealed class InfiniteSectionChatPrivate : RecordSection;
