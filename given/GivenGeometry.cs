/*
 * Adds static methods to Geometry for lines, segments, rectangles, planes, rotations and small
 * matrices, plus the finger's distance from shapes on the screen. Larger calculations are built
 * from smaller ones: segments and the centroid of a triangle rest on ClosestPointsOnTwoLines, and
 * the inverse of a matrix rests on determinants. The methods keep no state, but those for the
 * screen read the current touch and the main camera. Matrices in arrays are stored row by row.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Calculations with points, lines, planes and rotations. If there is no solution, for example for parallel lines, the result is false or zero.</summary>
public static class GivenGeometry
{
    extension(Geometry)
    {
        // ---- Lines

        public static bool LineLineIntersection(
            out Vector3 intersection, Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2, Vector3 lineVec2)
        {
            // The cross product is perpendicular to both lines. If the way between their points
            // has a part along it, the lines pass each other without meeting.
            Vector3 between = linePoint2 - linePoint1, across = Vector3.Cross(lineVec1, lineVec2);
            // Measures the place on the first line in multiples of lineVec1. From (0, 0, 0) along
            // (2, 0, 0), a line through (1, -1, 0) along (0, 1, 0) gives 2 / 4 = 0.5, so they meet
            // at (1, 0, 0).
            float along = Vector3.Dot(Vector3.Cross(between, lineVec2), across) / across.LengthSquared();
            // Only the stretch from linePoint1 to linePoint1 + lineVec1 counts, while the second
            // line has no ends. Parallel lines divide by zero, and the resulting NaN or infinity
            // fails the range test.
            bool meet = MathF.Abs(Vector3.Dot(between, across)) < 0.00001f && along is >= 0 and <= 1;
            intersection = meet ? linePoint1 + lineVec1 * along : Vector3.Zero;
            return meet;
        }

        public static bool ClosestPointsOnTwoLines(
            out Vector3 closestPointLine1, out Vector3 closestPointLine2,
            Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2, Vector3 lineVec2)
        {
            (closestPointLine1, closestPointLine2) = (Vector3.Zero, Vector3.Zero);
            // At the closest points the connection is perpendicular to both lines. That gives two
            // equations for the two distances, and d is their determinant.
            Vector3 r = linePoint1 - linePoint2;
            float a = Vector3.Dot(lineVec1, lineVec1), b = Vector3.Dot(lineVec1, lineVec2), e = Vector3.Dot(lineVec2, lineVec2);
            float c = Vector3.Dot(lineVec1, r), f = Vector3.Dot(lineVec2, r);
            float d = a * e - b * b;
            // Zero for parallel lines and for a direction without length. Both results then stay
            // zero.
            if (d == 0) return false;

            // For the X axis and a line through (1, 1, 3) along Y, c and f are -1 and d is 1. The
            // factors become 1 and -1, and the points (1, 0, 0) and (1, 0, 3).
            closestPointLine1 = linePoint1 + lineVec1 * ((b * f - c * e) / d);
            closestPointLine2 = linePoint2 + lineVec2 * ((a * f - c * b) / d);
            return true;
        }

        /// <summary>Projects a point onto a line. The direction must have length 1.</summary>
        public static Vector3 ProjectPointOnLine(Vector3 linePoint, Vector3 lineVec, Vector3 point) =>
            linePoint + lineVec * Vector3.Dot(point - linePoint, lineVec);

        /// <summary>Returns 0 if the point is on the segment, 1 if it is before the first end, and 2 if it is beyond the second one.</summary>
        public static int PointOnWhichSideOfLineSegment(Vector3 linePoint1, Vector3 linePoint2, Vector3 point)
        {
            Vector3 segment = linePoint2 - linePoint1, way = point - linePoint1;
            // A point exactly on the first end gives 1 as well.
            if (Vector3.Dot(way, segment) <= 0) return 1;
            // Comparing lengths is enough only because the point is expected to lie on the line.
            // On a segment of length 4, a distance of 4 gives 0 and a distance of 5 gives 2.
            return way.Length() <= segment.Length() ? 0 : 2;
        }

        // Finds where the two endless lines come closest and checks that both places lie within
        // their segments. The gap between these places isn't compared, so segments at different
        // heights can count as crossing. Parallel segments give false, even if they overlap, and
        // so does a meeting at the first end of either one.
        public static bool AreLineSegmentsCrossing(Vector3 pointA1, Vector3 pointA2, Vector3 pointB1, Vector3 pointB2) =>
            Geometry.ClosestPointsOnTwoLines(
                out Vector3 onA, out Vector3 onB,
                pointA1, (pointA2 - pointA1).Normalized(), pointB1, (pointB2 - pointB1).Normalized())
            && Geometry.PointOnWhichSideOfLineSegment(pointA1, pointA2, onA) == 0
            && Geometry.PointOnWhichSideOfLineSegment(pointB1, pointB2, onB) == 0;

        // ---- Rectangles, given by their corners in order

        public static bool IsPointInRectangle(Vector3 point, Vector3 rectA, Vector3 rectC, Vector3 rectB, Vector3 rectD)
        {
            Vector3 centre = (rectA + rectC) / 2, toB = rectB - rectA, toD = rectD - rectA;
            // Measures the distance from the two centre lines. With AB = 4 and AD = 2, the point
            // may be 2 away from the line parallel to AD and 1 away from the line parallel to AB.
            // Edges belong to the rectangle, and height above its plane adds to both distances.
            return Beside(toD) <= toB.Length() / 2 && Beside(toB) <= toD.Length() / 2;

            float Beside(Vector3 side) => Vector3.Distance(point, Geometry.ProjectPointOnLine(centre, side.Normalized(), point));
        }

        // ---- Planes

        public static bool PlanePlaneIntersection(
            out Vector3 linePoint, out Vector3 lineVec,
            Vector3 plane1Normal, Vector3 plane1Position, Vector3 plane2Normal, Vector3 plane2Position)
        {
            lineVec = Vector3.Cross(plane1Normal, plane2Normal);
            linePoint = Vector3.Zero;
            // Lies in the second plane and at right angles to the common line, so following it
            // from plane2Position leads to that line by the shortest way.
            Vector3 down = Vector3.Cross(plane2Normal, lineVec);
            float slope = Vector3.Dot(plane1Normal, down);
            // For normals of length 1, the slope is the squared sine of the angle between the
            // planes. Planes less than about 4.4 degrees apart therefore count as parallel. The
            // point is then zero, but lineVec has already been set.
            if (MathF.Abs(slope) <= 0.006f) return false;

            linePoint = plane2Position + down * (Vector3.Dot(plane1Normal, plane1Position - plane2Position) / slope);
            return true;
        }

        /// <summary>Calculates the plane of a triangle. The point of the plane is the centroid of the triangle.</summary>
        public static void PlaneFrom3Points(
            out Vector3 planeNormal, out Vector3 planePoint, Vector3 pointA, Vector3 pointB, Vector3 pointC)
        {
            // The order of the corners decides the side: swapping B and C reverses the normal.
            planeNormal = Vector3.Cross(pointB - pointA, pointC - pointA).Normalized();
            Vector3 middleAB = (pointA + pointB) / 2, middleAC = (pointA + pointC) / 2;
            // The centroid is where the lines from two corners to the middles of the opposite
            // sides meet.
            Geometry.ClosestPointsOnTwoLines(out planePoint, out _, middleAB, pointC - middleAB, middleAC, pointB - middleAC);
        }

        // ---- Matrices

        /// <summary>Multiplies two matrices. If their sizes don't match, the result remains unchanged.</summary>
        public static void vds_matrixMultiply(
            int rows1, int columns1, float[] inMatrix1, int rows2, int columns2, float[] inMatrix2, float[] outMatrix)
        {
            // Each element is written while the inputs are still being read, so outMatrix must be
            // a separate array. A 2 × 3 matrix times a 3 × 2 one fills four numbers, with row 1,
            // column 0 at index 2.
            if (columns1 != rows2) return;
            for (int row = 0; row < rows1; row++)
                for (int column = 0; column < columns2; column++)
                {
                    float sum = 0;
                    for (int i = 0; i < columns1; i++) sum += inMatrix1[row * columns1 + i] * inMatrix2[i * columns2 + column];
                    outMatrix[row * columns2 + column] = sum;
                }
        }

        /// <summary>Inverts a matrix of up to 3 × 3. If it has no inverse, the result remains unchanged.</summary>
        public static void vds_matrixInverse(int order, float[] inMatrix, float[] outMatrix)
        {
            // Other orders get determinant 0 and so leave through the same exit as a matrix
            // without an inverse.
            float determinant = order is >= 1 and <= 3 ? Geometry.vds_matrixDeterminent(order, inMatrix) : 0;
            if (determinant == 0) return;

            // Collecting the result separately allows outMatrix to be the same array as inMatrix.
            float[] inverse = new float[order * order];
            for (int row = 0; row < order; row++)
                for (int column = 0; column < order; column++)
                {
                    // Order 1 needs its own case because the determinant of order 0 is defined as
                    // 0 here, not 1.
                    float minor = order == 1 ? 1 : Geometry.vds_matrixDeterminent(order - 1, Without(inMatrix, order, row, column));
                    // Row and column change places on writing. For 4, 7, 2, 6 the determinant is
                    // 10 and the inverse 0.6, -0.7, -0.2, 0.4.
                    inverse[column * order + row] = ((row + column) % 2 == 0 ? minor : -minor) / determinant;
                }
            inverse.CopyTo(outMatrix, 0);
        }

        // The test for order 0 must come first, since Chunk throws for size 0. Numbers beyond
        // order × order are ignored.
        public static float vds_matrixDeterminent(int order, float[] matrix) =>
            order < 1 ? 0 : Geometry.vds_nXnDeterminant([.. matrix.Take(order * order).Chunk(order)], order);

        public static float vds_nXnDeterminant(float[][] a, int n)
        {
            if (n < 1) return 0;
            if (n == 1) return a[0][0];
            if (n == 2) return a[0][0] * a[1][1] - a[1][0] * a[0][1];

            // Expands along the first row: each of its numbers is multiplied by the determinant of
            // what remains without its row and column, with alternating signs. The work grows with
            // the factorial of n, so this suits small matrices only.
            float sum = 0, sign = 1;
            for (int column = 0; column < n; column++, sign = -sign)
            {
                int left = column;
                float[][] minor = [.. a.Skip(1).Select(row => row.Where((_, i) => i != left).ToArray())];
                sum += sign * a[0][column] * Geometry.vds_nXnDeterminant(minor, n - 1);
            }
            return sum;
        }

        // ---- More lines

        public static Vector3 AddVectorLength(Vector3 vector, float size) => vector * ((vector.Length() + size) / vector.Length());
        // A negative size reverses the direction, which ProjectPointOnPlane makes use of.
        public static Vector3 SetVectorLength(Vector3 vector, float size) => vector.Normalized() * size;

        /// <summary>Returns the angle from a to b about a normal, in degrees from 0 to 360. 180 means the same direction.</summary>
        public static float AngleBtwVectors(Vector3 a, Vector3 b, Vector3 n) =>
            (180 + a.GetAngleDegreesTo(b) * Sign(Vector3.Dot(n, Vector3.Cross(a, b)))) % 360;

        // Positive if vectorB lies on the side to which a right-handed turn about the normal moves
        // vectorA. For the normal Z, X to Y gives 1 and Y to X gives -1.
        public static float SignedDotProduct(Vector3 vectorA, Vector3 vectorB, Vector3 normal) =>
            Vector3.Dot(Vector3.Cross(normal, vectorA), vectorB);

        public static float SignedVectorAngle(Vector3 referenceVector, Vector3 otherVector, Vector3 normal) =>
            referenceVector.GetAngleDegreesTo(otherVector) * Sign(Geometry.SignedDotProduct(referenceVector, otherVector, normal));

        /// <summary>Returns the angle in radians. The vectors must have length 1.</summary>
        public static float AngleVectorPlane(Vector3 vector, Vector3 normal) => 1.5707964f - MathF.Acos(Vector3.Dot(vector, normal));

        /// <summary>Returns the angle in radians. The vectors must have length 1.</summary>
        public static float DotProductAngle(Vector3 vec1, Vector3 vec2) => MathF.Acos(Math.Clamp(Vector3.Dot(vec1, vec2), -1, 1));

        // Projects onto the endless line first and then replaces a result beyond either end by
        // that end.
        public static Vector3 ProjectPointOnLineSegment(Vector3 linePoint1, Vector3 linePoint2, Vector3 point)
        {
            Vector3 projected = Geometry.ProjectPointOnLine(linePoint1, (linePoint2 - linePoint1).Normalized(), point);
            return Geometry.PointOnWhichSideOfLineSegment(linePoint1, linePoint2, projected) switch
            {
                0 => projected,
                1 => linePoint1,
                _ => linePoint2,
            };
        }

        public static Vector3 ProjectPoint_On_GivenLine(Vector3 srcPnt, Vector3 lineStrtPoint, Vector3 lineEndPoint)
        {
            Vector3 line = lineEndPoint - lineStrtPoint, direction = line.Normalized();
            // Limits the distance along the line rather than testing sides. On a line from 0 to 10
            // on the X axis, (4, 3, 0) gives (4, 0, 0) and (12, 3, 0) gives (10, 0, 0).
            return lineStrtPoint + direction * Math.Clamp(Vector3.Dot(srcPnt - lineStrtPoint, direction), 0, line.Length());
        }

        // A line that lies wholly inside crosses no side, so its ends must be tested too. The
        // corners are given in order here and rearranged for IsPointInRectangle.
        public static bool IsLineInRectangle(
            Vector3 linePoint1, Vector3 linePoint2, Vector3 rectA, Vector3 rectB, Vector3 rectC, Vector3 rectD) =>
            Geometry.IsPointInRectangle(linePoint1, rectA, rectC, rectB, rectD)
            || Geometry.IsPointInRectangle(linePoint2, rectA, rectC, rectB, rectD)
            || Geometry.AreLineSegmentsCrossing(linePoint1, linePoint2, rectA, rectB)
            || Geometry.AreLineSegmentsCrossing(linePoint1, linePoint2, rectB, rectC)
            || Geometry.AreLineSegmentsCrossing(linePoint1, linePoint2, rectC, rectD)
            || Geometry.AreLineSegmentsCrossing(linePoint1, linePoint2, rectD, rectA);

        public static bool LinePlaneIntersection(
            out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
        {
            // Zero if the line runs parallel to the plane, even if it lies in it. A plane behind
            // linePoint still counts, with a negative distance.
            float slope = Vector3.Dot(lineVec, planeNormal);
            intersection = slope == 0
                ? Vector3.Zero
                : linePoint + lineVec.Normalized() * (Vector3.Dot(planePoint - linePoint, planeNormal) / slope);
            return slope != 0;
        }

        // Positive on the side to which the normal points. It is a true distance only if the
        // normal has length 1.
        public static float SignedDistancePlanePoint(Vector3 planeNormal, Vector3 planePoint, Vector3 point) =>
            Vector3.Dot(planeNormal, point - planePoint);

        // Goes back along the normal by the signed distance, so the normal must have length 1.
        // With a plane at height 2 and a point at height 5, the distance is 3 and the point moves
        // by -3.
        public static Vector3 ProjectPointOnPlane(Vector3 planeNormal, Vector3 planePoint, Vector3 point) =>
            point + Geometry.SetVectorLength(planeNormal, -Geometry.SignedDistancePlanePoint(planeNormal, planePoint, point));

        public static Vector3 ProjectVectorOnPlane(Vector3 planeNormal, Vector3 vector) =>
            vector - planeNormal * Vector3.Dot(vector, planeNormal);

        /// <summary>Returns the rotation that remains of B after A has been undone.</summary>
        public static Quaternion SubtractRotation(Quaternion B, Quaternion A) => Quaternion.Inverse(A) * B;

        public static Vector3 GetForwardVector(Quaternion q) => Vector3.Transform(WorldSpace.Forward, q);
        public static Vector3 GetUpVector(Quaternion q) => Vector3.Transform(WorldSpace.Up, q);
        public static Vector3 GetRightVector(Quaternion q) => Vector3.Transform(WorldSpace.Right, q);
        // For row vectors, the third row is the direction of the turned Z axis and the second row
        // that of the turned Y axis. They serve as forward and up.
        public static Quaternion QuaternionFromMatrix(Matrix4x4 m) =>
            WorldSpace.CreateLookRotation(new(m.M31, m.M32, m.M33), new(m.M21, m.M22, m.M23));
        public static Vector3 PositionFromMatrix(Matrix4x4 m) => m.Translation;

        /// <summary>Rotates an object so that two of its own directions match two given ones.</summary>
        public static void LookRotationExtended(
            ref SceneObject turned, Vector3 alignWithVector, Vector3 alignWithNormal, Vector3 customForward, Vector3 customUp) =>
            turned.Rotation = WorldSpace.CreateLookRotation(alignWithVector, alignWithNormal) * Quaternion.Inverse(WorldSpace.CreateLookRotation(customForward, customUp));

        /// <summary>Rotates and moves an object so that a triangle on it matches a given triangle.</summary>
        public static void PreciseAlign(
            ref SceneObject moved, Vector3 alignWithVector, Vector3 alignWithNormal, Vector3 alignWithPosition,
            Vector3 triangleForward, Vector3 triangleNormal, Vector3 trianglePosition)
        {
            // The rotation must come first, because the next line asks where the triangle's point
            // lies after turning. If that is (3, 0, 0) and the goal is (5, 0, 1), the object moves
            // by (2, 0, 1).
            Geometry.LookRotationExtended(ref moved, alignWithVector, alignWithNormal, triangleForward, triangleNormal);
            moved.Position += alignWithPosition - Vector3.Transform(trianglePosition, moved.LocalToWorldMatrix);
        }

        public static void VectorsToTransform(
            ref SceneObject moved, Vector3 positionVector, Vector3 directionVector, Vector3 normalVector)
        {
            moved.Position = positionVector;
            moved.Rotation = WorldSpace.CreateLookRotation(directionVector, normalVector);
        }

        /// <summary>Returns the distance of the finger from a line as the main camera shows it, in pixels.</summary>
        public static float MouseDistanceToLine(Vector3 linePoint1, Vector3 linePoint2)
        {
            Vector3 nearest = Geometry.ProjectPointOnLineSegment(OnScreen(linePoint1), OnScreen(linePoint2), Finger);
            // The depth from the projection is set to 0 because the finger has none.
            return Vector3.Distance(Finger, nearest with { Z = 0 });
        }

        // Negative while the finger is inside the circle. The radius is in pixels, like the
        // distance.
        public static float MouseDistanceToCircle(Vector3 point, float radius) =>
            Vector3.Distance(Finger, OnScreen(point) with { Z = 0 }) - radius;

        // ---- foundation/Geometry.cs

        public static Vector3 RotatePoint_ByAxis(Vector3 dSrcPt, float dRotAngle, Vector3 dRotAxis, Vector3 dRotCenter) =>
            dRotCenter + Geometry.Rotate(dSrcPt - dRotCenter, dRotAngle, dRotAxis);
        public static float AngleBtwPoints(Vector3 pointA, Vector3 pointB, Vector3 RefVec) => Geometry.GetClockwiseAngleDegrees(pointA, pointB, RefVec);

        // ---- Arrays of numbers as vectors and as row-major matrices

        /// <summary>Calculates a 3 x 3 rotation matrix for row vectors. It is zero if the axis has no length.</summary>
        public static void vds_getRotationMatrix(float[] axis, float angle, float[] rotMatrix)
        {
            Vector3[] units = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];
            // With row vectors, each row of the matrix is the image of one unit vector, and row r
            // starts at index 3 × r. The axis needs at least three numbers and rotMatrix nine.
            for (int row = 0; row < 3; row++) Geometry.Rotate(units[row], angle, new(axis)).CopyTo(rotMatrix, 3 * row);
        }

        public static float vds_vectMagnitude(float[] v) => new Vector3(v).Length();

        // Overwrites the first three numbers of the given array.
        public static void vds_vectNormalize(float[] v) => new Vector3(v).Normalized().CopyTo(v);

        public static Vector3 MidPointforTwo3dPoints(Vector3 src, Vector3 dst) => (src + dst) * 0.5f;

        // All three values are calculated before the first is stored, so result may be the same
        // array as first or second.
        public static void vds_vectCrossProduct(float[] first, float[] second, float[] result) =>
            (result[0], result[1], result[2]) = (
                first[1] * second[2] - first[2] * second[1],
                first[2] * second[0] - first[0] * second[2],
                first[0] * second[1] - first[1] * second[0]);
    }

    /// <summary>
    /// The remaining numbers keep their order and form a smaller matrix. For order 3 without row 0
    /// and column 1, the indexes 3, 5, 6 and 8 remain.
    /// </summary>
    private static float[] Without(float[] matrix, int order, int row, int column) =>
        [.. matrix.Take(order * order).Where((_, i) => i / order != row && i % order != column)];

    /// <summary>
    /// Uses the first touch only. Without one, distances are measured from the screen position (0,
    /// 0).
    /// </summary>
    private static Vector3 Finger => Input.Touches is [var touch, ..] ? new(touch.Position, 0) : Vector3.Zero;

    /// <summary>
    /// Gives 1 for 0, unlike Math.Sign. Opposite vectors have a zero cross product, and a factor of
    /// 0 would turn their 180 degrees into the angle of equal directions.
    /// </summary>
    private static float Sign(float value) => value >= 0 ? 1 : -1;

    /// <summary>
    /// Needs a main camera, so it can't be used before one exists.
    /// </summary>
    private static Vector3 OnScreen(Vector3 point) => Camera.Main!.WorldToScreen(point);
}
