using Quillon.AppEvents;

namespace Quillon;

/// <summary>One tile on the track: it slides in, takes the ball's landing, and goes back to its pool.</summary>
[StepOrder(RunOrder.Tiles)]
public partial class BeatView : Component
{
    const float spawnTransitionDuration = 0.3f;

    /// <summary>Tiles that set out nearer to each other than this could overlap, and are tipped by so many degrees.</summary>
    const float CloseStart = 0.6f, Tip = -0.2f;

    /// <summary>Where the last slide of any tile set out.</summary>
    static Vector3 positions;

    public BoxCollider tileCollider = null!;

    /// <summary>The face, which goes when the tile is hit.</summary>
    public Drawable? tileMesh;

    public Drawable? centerHightlight;
    public Drawable? longLine;
    public WorldLabel? percentageTxt;

    /// <summary>The middle star, then the two beside it.</summary>
    public List<Node> starObjs = [];

    public AudioClip? OnBeatAudio, OnPerfectAudio;

    /// <summary>Told when the tile has gone back to its pool.</summary>
    public Action<BeatView>? OnComplete;

    public PatternData? patternData;
    public bool isLastTileInStage;
    public bool isStarTile;

    /// <summary>+1 or −1: the side to which a moving tile slides first.</summary>
    public int moveDirection;

    ValueTween<Vector3> slide = null!;
    Node? intialParentTranform;
    bool isStageMarker;

    public virtual TileType tileType => TileType.NormalTile;

    public long Id { get; set; }

    /// <summary>The track object, to which the tile is attached while it is placed.</summary>
    public Node? parentTranform { get; set; }

    /// <summary>0 for a tile that belongs to no row.</summary>
    public float beatNo { get; private set; }

    /// <summary>The tile's code: its length in beats, or negative for the special kinds.</summary>
    public float tileLength { get; private set; } = 1;

    public bool isLongTile => tileLength > 1;

    /// <summary>The strip.</summary>
    public int spawnedIndex { get; private set; }

    public SwipeDirection swipeDir { get; private set; }

    /// <summary>The tile has slid into its place; only then can the ball aim at it.</summary>
    public bool IsTileReady { get; private set; }

    /// <summary>The ball has landed on this tile's row, on it or beside it.</summary>
    public bool IsRowPlayed { get; set; }

    /// <summary>Whether it carries stars, a stage marker or the round's number.</summary>
    public bool IsMarked { get; private set; }

    public CollectableView? Collectable { get; set; }

    public float centreLine_Xpos => Node.Position.X;

    public Bounds TileBounds => tileCollider.Bounds;

    protected GameManager gm => GameManager.Instance!;

    public virtual void Initialize()
    {
        intialParentTranform = Node.Parent;
        tileCollider ??= Node.Get<BoxCollider>()!;
        slide = Node.MoveLocalTo(Vector3.Zero, spawnTransitionDuration);
        slide.OnComplete(OnSpawnComplete).Kill();
        PrepareHit();
        ClearMarks();
        Node.Active = false;
        Utils.EventAsync(new GetPlayFXActionEvent(play => SfxCallback = play));
    }

    public virtual void ApplyPattern(int strip, PatternData? row, float length, SwipeDirection swipe, bool isLastTile)
    {
        (spawnedIndex, patternData, tileLength, swipeDir) = (strip, row, length, swipe);
        beatNo = row?.beatNo ?? 0;
        isLastTileInStage = isLastTile && !Constants.endlessTrackMode;
        isFadeActivated = isPressed = isHolding = IsTileTapped = IsRowPlayed = false;
        tileCollider.Enabled = true;

        Node.SetParent(parentTranform);
        Node.LocalAngles = new Vector3(0, row?.GetAdditionalData(Constants.TILE_ROTATION_IDX) ?? 0, 0);
        Node.Active = true;
        EnableHighlight(true);
    }

    /// <summary>Slides the tile along its strip from the depth of the start to its place; both are local to the track.</summary>
    public void SpawnTranistion(Vector3 position, Vector3 startPos)
    {
        var start = position with { Z = startPos.Z };
        if (positions != default && Vector3.Distance(start, positions) < CloseStart)
            Node.LocalAngles = Node.LocalAngles with { X = Tip };
        Node.LocalPosition = positions = start;
        slide.Redirect(position, spawnTransitionDuration);
    }

    public virtual void OnSpawnComplete() => IsTileReady = true;

    public virtual void EnableHighlight(bool isActive)
    {
        Node.LocalScale = Vector3.One;
        centerHightlight?.Enabled = isActive;
        tileMesh?.Node.Active = isActive;
    }

    /// <summary>Sends the tile back to its pool.</summary>
    public virtual void OnInputProcessed()
    {
        Tween.KillAll(Node);
        StopRoutines();
        Node.Active = false;
        Node.SetParent(intialParentTranform);
        if (patternData is { } row && spawnedIndex < row.tileData.Count) row.tileData[spawnedIndex] = 0;
        IsTileTapped = IsTileReady = false;
        ClearMarks();
        OnComplete?.Invoke(this);
    }

    /// <summary>Dresses the tile as one of the two that start the run.</summary>
    public void SetTutorialTiles() => longLine?.Enabled = false;

    public void SetInitMoveDirection(int direction) => moveDirection = direction >= 0 ? 1 : -1;

    /// <summary>Makes the tile a stage marker.</summary>
    public void SetPercentage(int percentage)
    {
        SetMarks($"{percentage}%", stars: 0);
        isStageMarker = true;
    }

    public void ShowRoundNo(string caption) => SetMarks(caption, stars: 0);

    public void SetStar(int count) => SetMarks("", count);

    void ClearMarks() => SetMarks("", stars: 0);

    void SetMarks(string label, int stars)
    {
        (isStageMarker, isStarTile, IsMarked) = (false, stars > 0, stars > 0 || label != "");
        percentageTxt?.Text = label;
        percentageTxt?.Node.Active = label != "";
        for (int i = 0; i < starObjs.Count; i++) starObjs[i].Active = stars == 3 || stars == (i == 0 ? 1 : 2);
    }
}
