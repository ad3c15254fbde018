/*
 * Computes rotations, the angles they stand for, transforms and a damped approach to a target.
 * Euler and Look build a quaternion, ToEuler reads angles back, and Affine::Of turns a rotation
 * with its place and scale into the axes that Inverse undoes. Nothing is kept between calls;
 * SmoothDamp's velocity lives with its caller.
 */
#include "Math.h"

#include <algorithm>

namespace engine {

Quat Quat::About(Vec3 axis, float degrees) {
    Vec3 n = Normalized(axis) * std::sin(degrees * kDegrees / 2);
    return {n.x, n.y, n.z, std::cos(degrees * kDegrees / 2)};
}

Quat Quat::Euler(Vec3 d) { return About({0, 1, 0}, d.y) * About({1, 0, 0}, d.x) * About({0, 0, 1}, d.z); }

Quat Quat::Look(Vec3 forward, Vec3 up) {
    Vec3 z = Normalized(forward);
    if (z == Vec3{}) return {};
    Vec3 x = Normalized(Cross(up, z));
    // `up` lies along the view. Looking straight up, (0, 0, -1) stands in for it, which keeps x at
    // (1, 0, 0); looking straight down, (0, 0, 1) does the same.
    if (x == Vec3{}) x = Normalized(Cross(std::abs(z.y) < 0.9f ? Vec3{0, 1, 0} : Vec3{0, 0, -z.y}, z));
    Vec3 y = Cross(z, x);
    // From a rotation matrix with the columns x, y, z; the largest part first, for precision.
    float trace = x.x + y.y + z.z;
    // In each branch s is four times the part it is taken from, and at least 2, so the divisions
    // stay precise. No rotation: trace 3, s 4, w 1.
    if (trace > 0) {
        float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x > y.y && x.x > z.z) {
        float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(y.x + x.y) / s, s / 4, (z.y + y.z) / s, (z.x - x.z) / s};
    }
    float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(z.x + x.z) / s, (z.y + y.z) / s, s / 4, (x.y - y.x) / s};
}

Vec3 Quat::ToEuler() const {
    Vec3 ax = *this * Vec3{1, 0, 0}, ay = *this * Vec3{0, 1, 0}, az = *this * Vec3{0, 0, 1};
    // Rounding can push the sine just past 1, where asin gives no number.
    float sine = std::clamp(-az.y, -1.0f, 1.0f);
    Vec3 angles;
    angles.x = std::asin(sine);
    if (std::abs(sine) < 0.99999f) {
        angles.y = std::atan2(az.x, az.z);
        angles.z = std::atan2(ax.y, ay.y);
    } else {  // straight up or down: all of the turn counts as y
        angles.y = std::atan2(-ax.z, ax.x);
    }
    return {WrapDegrees(angles.x / kDegrees), WrapDegrees(angles.y / kDegrees), WrapDegrees(angles.z / kDegrees)};
}

Affine Affine::Of(Vec3 position, Quat rotation, Vec3 scale) {
    return {rotation * Vec3{scale.x, 0, 0}, rotation * Vec3{0, scale.y, 0}, rotation * Vec3{0, 0, scale.z}, position};
}

Affine Affine::Inverse() const {
    Vec3 a = Cross(y, z), b = Cross(z, x), c = Cross(x, y);
    float determinant = Dot(x, a);
    // With a determinant of 0 the whole inverse becomes zeros instead of infinities.
    float f = determinant == 0 ? 0 : 1 / determinant;
    Affine inverse{Vec3{a.x, b.x, c.x} * f, Vec3{a.y, b.y, c.y} * f, Vec3{a.z, b.z, c.z} * f, {}};
    inverse.origin = -inverse.Vector(origin);
    return inverse;
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime) {
    float omega = 2 / std::max(smoothTime, 0.0001f);
    float x = omega * deltaTime;
    // Approximates e^-x. From 0 to 10 at rest, with smoothTime 0.5 and deltaTime 0.1: x is 0.4,
    // decay 0.67, the result 0.62 and the velocity 10.7.
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    float change = current - target;
    float pull = (velocity + omega * change) * deltaTime;
    velocity = (velocity - omega * pull) * decay;
    float result = target + (change + pull) * decay;
    if ((target > current) == (result > target)) {
        result = target;
        velocity = deltaTime > 0 ? (result - target) / deltaTime : 0;
    }
    return result;
}

}  // namespace engine
